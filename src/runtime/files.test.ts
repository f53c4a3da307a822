/*
 * Checks the paths that picked files get, and what becomes of addresses that name no kept file.
 */
import { expect, it } from 'vitest'
import { fileUrl, keepFile, openFile } from './files'

// The name's extension wins, in lower case; otherwise "image/svg+xml" is split at "/" and "+" into
// "svg", and an empty type has no second part, which leaves "bin".
it.each([
  ['舌苔 照片&1.JPG', 'image/jpeg', 'jpg'],
  ['blob', 'image/svg+xml', 'svg'],
  ['blob', '', 'bin'],
])(
  'a file "%s" of type "%s" gets a path that an address can hold, ending in %s',
  async (name, type, extension) => {
    const file = new File(['x'], name, { type })
    const path = keepFile(file)
    expect(path).toMatch(new RegExp(`^file://tmp/[\\w-]+\\.${extension}$`))
    expect(await openFile('uploadFile', path)).toBe(file)
    expect(fileUrl(path)).toMatch(/^blob:/)
  },
)

it('other addresses stay, and a file of an earlier run is gone', async () => {
  expect(fileUrl('https://x.cn/a.png')).toBe('https://x.cn/a.png')
  // The folder is the app's own but the path is unknown, so it fails without a fetch.
  await expect(openFile('uploadFile', 'file://tmp/old-1.jpg')).rejects.toEqual({
    errMsg: 'uploadFile:fail the file is gone',
  })
})
