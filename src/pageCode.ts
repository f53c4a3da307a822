import type { Manifest } from 'vite'
import type { Component } from 'vue'
import { nextPages, preloadRules } from '@/app/routes'
import HomePage from '@/pages/index/index.vue'
import { fetchFile } from '@/runtime/codeFiles'
import { afterFirstScreen, whenIdle, whenStill } from '@/runtime/idle'
import type { Route } from '@/runtime/route'

import.meta.glob('./pages/**/ahead.ts', { eager: true })

/**
 * What has run already: a browser that is asked for it again takes a frame to answer. Nearly every start shows the home
 * page: its code comes along with the app's own.
 */
const known = new Map<string, Component>([['pages/index/index', HomePage]])

export async function loadPage(route: string): Promise<Component> {
  const former = known.get(route)
  if (former) return former
  const { pageFiles } = await import('./pageFiles')
  const load = pageFiles[`./pages/${route.replace(/^pages\//, '')}.vue`]
  if (!load) throw new Error(`${route} has no page`)
  const page = await load()
  known.set(route, page.default)
  return page.default
}

/**
 * Once the line is idle, the page that the patient most likely opens next gets ready: its styles are there and its code has
 * run. Of the folders that they may open as well only the files are fetched.
 */
export async function preloadFrom(route: Route): Promise<void> {
  const next = nextPages[route]
  const folders = preloadRules[route] ?? []
  if (import.meta.env.DEV || !(next || folders.length)) return
  await afterFirstScreen()
  await whenIdle()
  try {
    if (next) {
      await fetchFiles(`${next}.vue`)
      await whenStill()
      await loadPage(next)
    }
    await fetchFiles(...folders.map(folder => `${folder}/`))
  } catch {
    // What can't be fetched now is fetched when it is opened.
  }
}

async function fetchFiles(...sources: string[]): Promise<void> {
  for (const file of await filesOf(sources)) await fetchFile(file)
}

/** By the list that the build leaves of its files and of what each of them imports. */
async function filesOf(beginnings: readonly string[]): Promise<Set<string>> {
  const manifest: Manifest = await (await fetch('manifest.json')).json()
  const files = new Set<string>()
  function add(name: string): void {
    const { file, css = [], imports = [] } = manifest[name]
    if (files.has(file)) return
    for (const each of [file, ...css]) files.add(each)
    imports.forEach(add)
  }
  for (const source of Object.keys(manifest)) {
    if (beginnings.some(beginning => source.startsWith(`src/${beginning}`))) add(source)
  }
  return files
}
