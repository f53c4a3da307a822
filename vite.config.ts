import vue from '@vitejs/plugin-vue'
import { fileURLToPath } from 'node:url'
import nested from 'postcss-nested'
import { defineConfig } from 'vite'
import { firstPage } from './build/firstPage.ts'
import { rpx } from './build/rpx.ts'

export default defineConfig({
  plugins: [vue(), firstPage('src/pages/index/index.vue')],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  css: { postcss: { plugins: [nested(), rpx()] } },
  build: { target: 'es2022', chunkSizeWarningLimit: 300 },
})
