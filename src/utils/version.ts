/** Sorts part by part, so that 3.9 comes before 3.10. */
function sortable(version: string): string {
  const parts = version.split('.').map(part => part.padStart(10))
  return parts.join('.')
}

/** Whether `version` is older than `other`. One that isn't known is never older. */
export function compareVersion(version = '', other = ''): boolean {
  return version !== '' && other !== '' && sortable(version) < sortable(other)
}
