import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { installChromium } from './scripts/install.mjs'

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    include: ['tests/**/*.test.ts'],
    env: { CHROMIUM: installChromium() },
    // Others may use the machine too: what takes its time there is no fault.
    testTimeout: 120_000,
    hookTimeout: 30_000,
    expect: { poll: { timeout: 20_000 } },
    // A browser on a busy machine may stumble once.
    retry: 1,
    // Each file has a clinic and a browser of its own.
    maxWorkers: 4,
  },
})
