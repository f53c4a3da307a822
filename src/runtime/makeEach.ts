/**
 * What `make` gives for each entry of a list. An entry that lacks what this needs is left out and reported, and the others
 * stay, as they do where templates draw them.
 */
export function makeEach<Entry, Made>(entries: readonly Entry[], make: (entry: Entry) => Made): Made[] {
  return entries.flatMap(entry => {
    try {
      return [make(entry)]
    } catch (error) {
      reportError(error)
      return []
    }
  })
}
