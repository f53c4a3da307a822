import type { Manifest } from 'vite'
import type { Component } from 'vue'
import { preloadRules } from '@/app/routes'
import HomePage from '@/pages/index/index.vue'
import { fetchFile } from '@/runtime/codeFiles'
import { afterFirstScreen, whenIdle } from '@/runtime/idle'
import type { Route } from '@/runtime/route'

/** Pages begin with a small letter or a digit, what stands beside them with a capital one. */
const pages = import.meta.glob<{ default: Component }>([
  './pages/**/[a-z0-9]*.vue',
  '!./pages/index/index.vue',
])

import.meta.glob('./pages/**/ahead.ts', { eager: true })

/**
 * What has run already: a browser that is asked for it again takes a frame to answer. Nearly every start shows the home
 * page: its code comes along with the app's own.
 */
const known = new Map<string, Component>([['pages/index/index', HomePage]])

export async function loadPage(route: string): Promise<Component> {
  const former = known.get(route)
  if (former) return former
  const load = pages[`./pages/${route.replace(/^pages\//, '')}.vue`]
  if (!load) throw new Error(`${route} has no page`)
  const page = await load()
  known.set(route, page.default)
  return page.default
}

/** Fetches the folders that the patient is likely to open next, once the line is idle. They run when they are opened. */
export async function preloadFrom(route: Route): Promise<void> {
  const folders = preloadRules[route]
  if (!folders || import.meta.env.DEV) return
  await afterFirstScreen()
  await whenIdle()
  try {
    for (const file of await filesOf(folders)) await fetchFile(file)
  } catch {
    // What can't be fetched now is fetched when it is opened.
  }
}

/** By the list that the build leaves of its files and of what each of them imports. */
async function filesOf(folders: readonly string[]): Promise<Set<string>> {
  const manifest: Manifest = await (await fetch('manifest.json')).json()
  const files = new Set<string>()
  function add(name: string): void {
    const { file, css = [], imports = [] } = manifest[name]
    if (files.has(file)) return
    for (const each of [file, ...css]) files.add(each)
    imports.forEach(add)
  }
  for (const source of Object.keys(manifest)) {
    if (folders.some(folder => source.startsWith(`src/${folder}/`))) add(source)
  }
  return files
}
