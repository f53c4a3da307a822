import { fileUrl, keepFile, openFile } from './files'
import { fail, quiet } from './result'

interface Box {
  x: number
  y: number
  width: number
  height: number
}

/** A ground or, when it is low, a line. */
interface Area extends Box {
  fill: string
  /** of its corners */
  radius?: number
}

/** A picture of the web or of the app's own files, stretched to its box. */
interface Image extends Box {
  src: string
}

/** One line of words. */
interface Words {
  text: string
  x: number
  /** the line's top */
  y: number
  size: number
  colour: string
  bold?: boolean
  /** around `x` */
  centred?: boolean
  /** where the line must end: wider words are drawn narrower */
  width?: number
}

/** What the app paints for the patient to keep. Lengths are those of the page; what comes later lies above. */
export interface Painting {
  width: number
  height: number
  shapes: (Area | Image | Words)[]
}

/** Dots for each pixel of the page: small words can be read at arm's length, and when enlarged. */
const SHARPNESS = 3
/** So long a poor line may take for the pictures, in milliseconds. */
const PATIENCE = 15_000

/** Paints on white and keeps the picture as a JPEG. Yields its path; rejects when one of its pictures can't be had. */
export const paint = (painting: Painting): Promise<string> => quiet(toFile(painting))

async function toFile({ width, height, shapes }: Painting): Promise<string> {
  const images = await Promise.race([
    fetchImages(shapes.flatMap(shape => ('src' in shape ? shape.src : []))),
    new Promise<never>((_, reject) => setTimeout(reject, PATIENCE, fail('paint', 'timeout'))),
  ])
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * SHARPNESS)
  canvas.height = Math.round(height * SHARPNESS)
  const brush = canvas.getContext('2d')
  if (!brush) throw fail('paint', 'there is no canvas')
  brush.scale(SHARPNESS, SHARPNESS)
  for (const shape of [{ x: 0, y: 0, width, height, fill: '#fff' }, ...shapes]) {
    if ('text' in shape) write(brush, shape)
    else if ('fill' in shape) fill(brush, shape)
    else brush.drawImage(images[shape.src], shape.x, shape.y, shape.width, shape.height)
  }
  const picture = await takeJpeg(canvas, 1)
  if (!picture) throw fail('paint', 'the picture is too large')
  return keepFile(new File([picture], '', { type: picture.type }))
}

/** As files of the app's own: a canvas that shows another host's picture can't be exported. */
async function fetchImages(sources: string[]): Promise<Record<string, HTMLImageElement>> {
  const fetched = sources.map(async src => {
    const image = new Image()
    image.src = fileUrl(src.startsWith('file:') ? src : keepFile(await openFile('paint', src)))
    await image.decode().catch(() => Promise.reject(fail('paint', 'this is no picture')))
    return [src, image] as const
  })
  return Object.fromEntries(await Promise.all(fetched))
}

function fill(brush: CanvasRenderingContext2D, { x, y, width, height, radius = 0, fill }: Area): void {
  const [right, bottom] = [x + width, y + height]
  brush.fillStyle = fill
  brush.beginPath()
  brush.moveTo(x + radius, y)
  brush.arcTo(right, y, right, bottom, radius)
  brush.arcTo(right, bottom, x, bottom, radius)
  brush.arcTo(x, bottom, x, y, radius)
  brush.arcTo(x, y, right, y, radius)
  brush.fill()
}

function write(brush: CanvasRenderingContext2D, words: Words): void {
  const { text, x, y, size, colour, bold, centred, width } = words
  brush.font = `${bold ? 'bold' : 'normal'} ${size}px Arial, sans-serif`
  brush.fillStyle = colour
  brush.textAlign = centred ? 'center' : 'left'
  brush.textBaseline = 'top'
  brush.fillText(text, x, y, width)
}

/** Empties a canvas into a picture: its memory is free now, not when the browser next tidies up. */
export async function takeJpeg(canvas: HTMLCanvasElement, quality: number): Promise<Blob | null> {
  const picture = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', quality))
  canvas.width = 0
  return picture
}
