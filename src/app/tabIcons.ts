/*
 * Holds the tab bar's drawings as SVG path data, an `outline` and a `detail` for each name, which
 * `tab` in the list of tabs looks up by that name.
 */
import type { TabIcon } from '@/runtime/route'

/**
 * `satisfies` checks the entries against `TabIcon` and still keeps their own keys, so a misspelt
 * name fails to compile.
 */
export const tabIcons = {
  home: {
    outline: 'M4 10.6 12 4l8 6.6v7.6a1.8 1.8 0 0 1-1.8 1.8H5.8A1.8 1.8 0 0 1 4 18.2z',
    detail: 'M9 15.2c1.7 1.4 4.3 1.4 6 0',
  },
  message: {
    outline:
      'M12 4.2c-4.7 0-8.5 3.2-8.5 7.2 0 2.2 1.1 4.1 2.9 5.4l-.5 3.1 3.5-1.6c.8.2 1.7.3 2.6.3 4.7 0 8.5-3.2 8.5-7.2s-3.8-7.2-8.5-7.2z',
    detail: 'M8.4 10.4v1.8M12 10.4v1.8M15.6 10.4v1.8',
  },
  video: {
    outline:
      'M4.8 6h9a1.8 1.8 0 0 1 1.8 1.8v1.9l4-2.3a.6.6 0 0 1 .9.5v8.2a.6.6 0 0 1-.9.5l-4-2.3v1.9a1.8 1.8 0 0 1-1.8 1.8h-9A1.8 1.8 0 0 1 3 16.2V7.8A1.8 1.8 0 0 1 4.8 6z',
    detail: 'M9.3 9.6v4.8M6.9 12h4.8',
  },
  health: {
    outline: 'M19.8 4.2C11 4 5 7.6 5 13.6 5 17 7.4 19.2 10.5 19.2c6.5 0 9.3-6.5 9.3-15z',
    detail: 'M4 20.6c2-4.6 5.2-7.9 9.8-10',
  },
  user: {
    outline:
      'M12 11.6a3.9 3.9 0 1 0 0-7.8 3.9 3.9 0 0 0 0 7.8zM4.4 19.2c.8-3.2 3.8-5 7.6-5s6.8 1.8 7.6 5c.1.5-.2.9-.7.9H5.1c-.5 0-.8-.4-.7-.9z',
    detail: '',
  },
} satisfies Record<string, TabIcon>

export type TabIconName = keyof typeof tabIcons
