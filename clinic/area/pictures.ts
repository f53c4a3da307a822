/*
 * Answers picture addresses with SVG drawn from the file name in the address. Every route goes
 * through one helper that cuts out and cleans the name, then hands it to a drawing function.
 * Within a name, an exclamation mark sets off the size and hyphens separate a person's traits, so
 * these must match what the address builders write. The gallery page lists samples that the
 * browser fetches through the same routes.
 */
import { area } from '../clinic.ts'
import { pictureOf, portraitOf, scenes } from '../pictures/addresses.ts'
import { fixedNames, fixedPicture } from '../pictures/fixed.ts'
import { figure, portrait, widePortrait, type Person } from '../pictures/portrait.ts'
import { videoPicture } from '../pictures/videoPicture.ts'

const staticImages = '/tieshan/file/getFile/sepic/fe_static/image'

/** The clinic's own artwork. `/_pictures` shows all of it. */
export default area(({ web }) => {
  // Whatever the ending says: the browser goes by the type.
  const headers = { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=3600' }
  const draw = (path: string, drawing: (file: string) => string) =>
    web.get(path, ({ req }) => {
      // Decoding follows the cut at the last slash, so a slash encoded inside a name doesn't
      // shorten it.
      const file = decodeURIComponent(req.path.slice(req.path.lastIndexOf('/') + 1))
      // Drops .svg and any digits and hyphens after it: tea.svg-300-200 becomes tea. Other endings
      // stay part of the name.
      return new Response(drawing(file.replace(/\.svg[-\d]*$/, '')), { headers })
    })

  draw(`${staticImages}/*`, fixedPicture)
  draw('/vidozeravuro/static/:file{.+\\.(png|jpg|gif|svg)}', fixedPicture)

  for (const [kind, scene] of Object.entries(scenes)) {
    draw(`/_pictures/${kind}/:file`, file => {
      // A name like tea!300!200 is drawn at 300 by 200. Without a width the scene gets the name
      // alone. A width needs a height with it, because Number(undefined) is NaN.
      const [name, width, height] = file.split('!')
      return width ? scene(name, Number(width), Number(height)) : scene(name)
    })
  }
  draw('/_pictures/portrait/:file', file => portrait(personOf(file)))
  draw('/_pictures/wide/:file', file => widePortrait(personOf(file)))
  draw('/_pictures/figure/:file', file => figure(personOf(file)))
  draw('/_pictures/speaking/:file', file => videoPicture(personOf(file), true))
  draw('/_pictures/listening/:file', file => videoPicture(personOf(file), false))

  web.get('/_pictures', ({ html }) => html(gallery()))
})

function personOf(file: string): Person {
  // Reads doctor-female-42-陈静怡 as role, sex, age and name, ignoring whatever follows an
  // exclamation mark. The name ends at the next hyphen, so it can't contain one. The casts below
  // check nothing at run time.
  const [role, sex, age, name] = file.split('!')[0].split('-')
  return { name, age: Number(age), sex: sex as Person['sex'], role: role as Person['role'] }
}

function gallery(): string {
  // Varies the traits by position: sexes alternate, every fifth person is a patient, and ages run
  // from 28 to 77. Number 8, for instance, is 28 + 56 % 50 = 34.
  const people = Array.from({ length: 60 }, (_, at): string =>
    portraitOf({
      name: `医生${at}`,
      sex: at % 2 ? 'female' : 'male',
      age: 28 + ((at * 7) % 50),
      role: at % 5 ? 'doctor' : 'patient',
    }),
  )
  const subjects = ['春季养肝喝什么茶', '小儿咳嗽怎么办', '失眠调理', '湿疹反复', '颈椎自我保健', '冬日膏方']
  // Each key is the heading of a shelf and shows the call, or the path, that yields its pictures.
  const shelves = {
    'portraitOf({ name, sex, age, role })': people,
    "pictureOf('hospital', name)": ['青禾国医馆', '杏林堂', '春和医馆', '橘井门诊'].map(name =>
      pictureOf('hospital', name),
    ),
    "pictureOf('cover', title, width?, height?)": subjects.map(title => pictureOf('cover', title)),
    "pictureOf('goods', name)": ['阿胶核桃膏', '玫瑰桂圆茶', '艾草足浴包', '新春人参礼盒'].map(name =>
      pictureOf('goods', name),
    ),
    "pictureOf('banner', title, width?, height?)": ['名医在线视频问诊', '三伏贴开始预约'].map(title =>
      pictureOf('banner', title),
    ),
    "pictureOf('heading', title)": ['名医工作室', '我的医生'].map(title => pictureOf('heading', title)),
    "pictureOf('sign', title)": ['妇科', '儿科', '皮肤科', ...subjects].map(title =>
      pictureOf('sign', title),
    ),
    "pictureOf('example', name)": ['tongueTop', 'tongueBottom', 'face'].map(name =>
      pictureOf('example', name),
    ),
    [`${staticImages}/<name>`]: fixedNames.map(name => `${staticImages}/${name}`),
  }
  // The heading with <name> in it would otherwise be taken for a tag and vanish from the page.
  const shelf = ([title, pictures]: [string, string[]]) =>
    `<h2>${title.replaceAll('<', '&lt;')}</h2>${pictures.map(address => `<img src="${address}" title="${address}" loading="lazy">`).join('')}`
  return `<!doctype html><meta charset="utf-8"><title>Pictures</title><style>body{margin:24px;background:#f6f5f4;font:14px sans-serif}h2{font:600 14px monospace}img{height:110px;max-width:600px;margin:0 8px 8px 0;border-radius:8px;vertical-align:top}</style>${Object.entries(shelves).map(shelf).join('')}`
}
