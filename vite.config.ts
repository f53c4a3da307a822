import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import nested from 'postcss-nested'
import { defineConfig } from 'vite'
import { rpx } from './build/rpx.ts'

export default defineConfig({
  plugins: [vue()],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [nested(), rpx()] } },
  // Every component here and in Vant has a setup function: the older way to write them needn't be shipped.
  define: { __VUE_OPTIONS_API__: 'false' },
  build: { target: 'es2022', chunkSizeWarningLimit: 300 },
})
