/** The list with this entry added, or without it when it was there. For rows that are unfolded or picked. */
export const toggledIn = <T>(entries: readonly T[], entry: T): readonly T[] =>
  entries.includes(entry) ? entries.filter((other) => other !== entry) : [...entries, entry];
