/*
 * Looks up one page's chunk in the finished bundle by its source path and adds links to the HTML
 * head: module preloads for its script and that script's direct imports, style preloads for its
 * stylesheets.
 */
import type { Plugin } from 'vite'

/** Nearly every start shows this page: the browser fetches its code along with the app's own, not after it. */
export function firstPage(path: string): Plugin {
  return {
    name: 'first-page',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const page = Object.values(bundle).find(
          file => file.type === 'chunk' && file.facadeModuleId?.endsWith(path),
        )
        // A page that was moved or merged into another chunk stops the build instead of losing its
        // links unnoticed.
        if (page?.type !== 'chunk') throw new Error(`There is no page "${path}".`)
        // Names that the HTML already mentions are left out, so that no script is linked twice.
        const scripts = [page.fileName, ...page.imports].filter(name => !html.includes(name))
        const styles = [...(page.viteMetadata?.importedCss ?? [])]
        const link = (attrs: Record<string, string>) => ({
          tag: 'link',
          attrs: { crossorigin: '', ...attrs },
          injectTo: 'head' as const,
        })
        return [
          ...scripts.map(name => link({ rel: 'modulepreload', href: `/${name}` })),
          ...styles.map(name => link({ rel: 'preload', as: 'style', href: `/${name}` })),
        ]
      },
    },
  }
}
