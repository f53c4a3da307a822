import type { Component } from 'vue'

/**
 * Pages begin with a small letter or a digit, what stands beside them with a capital one. The home page needs nothing of
 * this long table: it comes in a file of its own, beside the app's first one.
 */
export const pageFiles = import.meta.glob<{ default: Component }>([
  './pages/**/[a-z0-9]*.vue',
  '!./pages/index/index.vue',
])
