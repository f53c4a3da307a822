import { settings } from './settings'

const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' }

function bytesOf(base64: string): Uint8Array<ArrayBuffer> {
  return Uint8Array.from(atob(base64.trim()), letter => letter.charCodeAt(0))
}

/**
 * Whether a file is exactly the package that the clinic published as this version. The version is signed with the
 * content, so that an older package can't pass for a newer one.
 */
export async function isPublished(version: string, file: Blob, signature: string): Promise<boolean> {
  if (!settings.packageKey) return false
  try {
    const key = await crypto.subtle.importKey('spki', bytesOf(settings.packageKey), algorithm, false, [
      'verify',
    ])
    const signed = await new Blob([`${version}\n`, file]).arrayBuffer()
    return await crypto.subtle.verify(algorithm, key, bytesOf(signature), signed)
  } catch {
    return false
  }
}
