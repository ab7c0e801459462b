/** The list with this entry added, or without it where it was there: what is unfolded on a page, or picked. */
export const toggledIn = <T>(entries: readonly T[], entry: T): readonly T[] =>
  entries.includes(entry) ? entries.filter((other) => other !== entry) : [...entries, entry];
