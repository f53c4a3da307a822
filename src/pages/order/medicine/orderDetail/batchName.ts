/*
 * Labels a batch by its zero-based index, with digits beyond INDEX_LIST.
 */
import { INDEX_LIST } from '../herbStatus'

export const batchName = (index: number): string => `第${INDEX_LIST[index] ?? index + 1}批`
