/** What the frame is told once, at start-up. */
export const frame = {
  /** address to which a page without a page below returns; empty where there is no way out */
  home: () => '/',
}
