import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import nested from 'postcss-nested'
import { defineConfig } from 'vite'
import { besideStart } from './build/besideStart.ts'
import { codeFiles } from './build/codeFiles.ts'
import { compileHint } from './build/compileHint.ts'
import { rpx } from './build/rpx.ts'
import settings from './package.json' with { type: 'json' }

/**
 * A page comes in its own file, its area's and the one that all pages share: each file costs a slow line its time. What
 * the home page shows later has one for itself, since it comes at nearly every start.
 */
const codeSplitting = {
  groups: [
    { name: 'start', tags: ['$initial' as const], priority: 3 },
    { name: 'home', test: /src[\\/]pages[\\/]index[\\/]/, priority: 2 },
    { name: 'shared', test: /src[\\/](?!pages)|node_modules/, minShareCount: 2, priority: 1 },
    {
      debugName: 'area',
      name: (id: string) => /src[\\/]pages[\\/](\w+)/.exec(id)?.[1] ?? null,
      minShareCount: 2,
    },
  ],
}

export default defineConfig({
  plugins: [
    vue({ template: { compilerOptions: { runtimeModuleName: '@/runtime/drawing' } } }),
    codeFiles(),
    compileHint(),
    besideStart('src/pageFiles.ts'),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [nested(), rpx()] } },
  // Every component here and in Vant has a setup function: the older way to write them needn't be shipped.
  define: { __VUE_OPTIONS_API__: 'false' },
  build: {
    target: settings.browserslist.map(name => name.toLowerCase().replace(' ', '')),
    chunkSizeWarningLimit: 300,
    // The app reads there which files a page needs, to fetch them ahead.
    manifest: 'manifest.json',
    rolldownOptions: { output: { codeSplitting } },
  },
})
