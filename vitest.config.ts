import { mergeConfig } from 'vite'
import { defineConfig } from 'vitest/config'
import app from './vite.config.ts'

/** Rooms that know nothing of a browser. */
const plain = ['{clinic,build}/**/*.test.ts', 'src/utils/**/*.test.ts']

export default mergeConfig(
  app,
  defineConfig({
    test: {
      restoreMocks: true,
      // A busy machine takes its time.
      testTimeout: 20_000,
      hookTimeout: 20_000,
      projects: [
        { extends: true, test: { name: 'plain', environment: 'node', include: plain } },
        {
          extends: true,
          test: { name: 'app', environment: 'happy-dom', include: ['src/**/*.test.ts'], exclude: plain },
        },
      ],
    },
  }),
)
