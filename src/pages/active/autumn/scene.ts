/** A ginkgo leaf that hangs from its stalk, about 60 wide. */
const leaf = (x: number, y: number, size: number, turn: number, colour: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})" fill="${colour}"><path d="M0 0C-5-12-20-18-28-34-20-46-8-46-1-38L0-26l1-12C8-46 20-46 28-34 20-18 5-12 0 0z"/><path d="M0-2q2 10 7 18" fill="none" stroke="${colour}" stroke-width="2.6" stroke-linecap="round"/></g>`

/**
 * x and y place the foot of the blade, where the stalk begins. SVG applies the transforms from
 * right to left: the leaf is scaled and turned about that foot, then moved. At turn 0 the blade
 * points up, so the first four, turned by 150 to 200, hang down from the branch; the other three
 * are smaller and lie loose around the jar. With leaf(660, 84, 1, 190) the slit at (0, -26) lands
 * near (655, 110). No foot is further left than 440, which keeps the left side free for the
 * letters. Later leaves cover earlier ones.
 */
const leaves = [
  leaf(600, 64, 0.8, 150, '#f4b63f'),
  leaf(660, 84, 1, 190, '#f7c95e'),
  leaf(716, 66, 0.9, 165, '#eea032'),
  leaf(560, 40, 0.6, 200, '#eea032'),
  leaf(486, 300, 0.5, 40, '#f4b63f'),
  leaf(440, 392, 0.46, -60, '#eea032'),
  leaf(716, 250, 0.4, 110, '#f7c95e'),
].join('')

/** Herbal paste in its jar: tied up with red cloth, still warm. */
const jar = `<g transform="translate(520 186)"><ellipse cx="90" cy="208" rx="104" ry="12" fill="#3d150c" opacity=".4"/><g fill="none" stroke="#fff1d6" stroke-width="5" stroke-linecap="round" opacity=".55"><path d="M66 18q-14-16 0-32t0-32M96 12q-14-16 0-32t0-32"/></g><path fill="#7b4329" d="M42 70h96q34 30 32 76-3 42-36 60H46q-33-18-36-60-2-46 32-76z"/><path d="M36 96q-14 24-10 60" fill="none" stroke="#b4744c" stroke-width="8" stroke-linecap="round"/><path fill="#c23c22" d="M36 42q54-26 108 0l14 34q-68 20-136 0z"/><path d="M32 66q58 16 116 0" fill="none" stroke="#f7c95e" stroke-width="6" stroke-linecap="round"/><path fill="#fbe3b4" d="M90 96l44 44-44 44-44-44z"/><path d="M70 134h40M90 120v12M74 134v12M106 134v12M78 150h24M82 150v14M98 150v14M82 157h16" fill="none" stroke="#8e2715" stroke-width="5" stroke-linecap="round"/></g>`

/** An evening in autumn, 750 by 420, dark enough on the left for white letters. */
export const autumnPicture = [
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 420">',
  '<linearGradient id="sky" x2=".5" y2="1"><stop stop-color="#74200f"/><stop offset=".6" stop-color="#a8401f"/><stop offset="1" stop-color="#cf6d33"/></linearGradient>',
  '<path fill="url(#sky)" d="M0 0h750v420H0z"/>',
  '<circle cx="610" cy="196" r="128" fill="#f9d48a" opacity=".32"/><circle cx="610" cy="196" r="100" fill="#fbe3b4" opacity=".4"/>',
  '<path fill="#8a2f18" opacity=".7" d="M0 330c120-70 210-60 330-14s270 20 420-40v144H0z"/>',
  '<path fill="#74200f" opacity=".75" d="M0 378c170-50 320-20 450 0s220 0 300-24v66H0z"/>',
  '<path d="M750 26c-70 6-130 22-212 8" fill="none" stroke="#4d1a0e" stroke-width="7" stroke-linecap="round"/>',
  jar,
  leaves,
  '</svg>',
].join('')
