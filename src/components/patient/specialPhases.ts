/** Times in a woman's life that change what she may take, as choices of `ChoiceButtons`. */
export const specialPhases = ['备孕中', '孕期', '哺乳期', '更年期', '围绝经期', '非以上时期'].map(phase => ({
  label: phase,
  value: phase,
}))
