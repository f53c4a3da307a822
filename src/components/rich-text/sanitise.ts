import DOMPurify from 'dompurify'

const tags =
  'a abbr b big blockquote br center code dd del div dl dt em font h1 h2 h3 h4 h5 h6 hr i img ins li mark ol p pre s ' +
  'small span strong sub sup table tbody td tfoot th thead tr u ul'
const attributes = 'align alt color colspan face height href rowspan size src style title valign width'

/** Keeps what formats a text. Whatever acts goes: scripts, handlers, frames, forms, script addresses. */
export function sanitise(markup: string): string {
  return DOMPurify.sanitize(markup, {
    ALLOWED_TAGS: tags.split(' '),
    ALLOWED_ATTR: attributes.split(' '),
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
  })
}
