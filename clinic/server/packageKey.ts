import { sign } from 'node:crypto'

/**
 * Signs the hot packages of this clinic. No secret: only development and test builds trust its public half, which
 * `.env.development` and `.env.test` name.
 */
const key = `-----BEGIN PRIVATE KEY-----
MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQg1IgDlcwW/SijHS6d
J09f4Y7TDCoLU+8EMNsp6HZhW2OhRANCAATYOIJi8rlV8vNNT8xe3rIkLWX96XA9
BTMk6pO3FiRl4qiTrf7K5bLeww6Chiv64Xn7h3EOtrYWliqwbZ8tZ7fY
-----END PRIVATE KEY-----`

/** The version is signed with the content, so that an old package can't pass for a new one. */
export function signPackage(version: string, content: string): string {
  const signed = Buffer.from(`${version}\n${content}`)
  return sign('sha256', signed, { key, dsaEncoding: 'ieee-p1363' }).toString('base64')
}
