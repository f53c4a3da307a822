import type { Page } from '../pages'

/** Of the element that holds the page with its title bar. */
export const pageElementId = (page: Page): string => `page-${page.id}`
