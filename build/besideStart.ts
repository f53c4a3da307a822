import type { Plugin } from 'vite'

/** Lets the browser fetch a module beside the app's first file: it holds up no first screen, and whoever needs it has it. */
export function besideStart(module: string): Plugin {
  let base: string
  return {
    name: 'beside-start',
    apply: 'build',
    configResolved: config => void (base = config.base),
    transformIndexHtml: {
      order: 'post',
      handler(_, { bundle = {} }) {
        const file = Object.values(bundle).find(
          file => file.type === 'chunk' && file.facadeModuleId?.endsWith(module),
        )
        if (!file) throw new Error(`${module} has no file of its own`)
        const attrs = {
          rel: 'modulepreload',
          href: base + file.fileName,
          fetchpriority: 'low',
          crossorigin: true,
        }
        return [{ tag: 'link', attrs, injectTo: 'head' }]
      },
    },
  }
}
