import type { Plugin } from 'vite'

/** Leads every `import()` of the build through `runtime/codeFiles.ts`. */
export const codeFiles = (): Plugin => ({
  name: 'code-files',
  apply: 'build',
  enforce: 'pre',
  config: () => ({
    build: {
      modulePreload: {
        polyfill: false,
        // Vite leaves out a file that needs no other.
        resolveDependencies: (file, others) => (others.length ? others : [file]),
      },
    },
  }),
  load: {
    filter: { id: /vite\/preload-helper/ },
    handler: () => "export { importCode as __vitePreload } from '@/runtime/codeFiles.ts'",
  },
})
