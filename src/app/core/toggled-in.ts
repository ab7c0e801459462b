/** A new list with the entry added, or without it if the list had it. For rows that can be unfolded or picked. */
export const toggledIn = <T>(entries: readonly T[], entry: T): readonly T[] =>
  entries.includes(entry) ? entries.filter((other) => other !== entry) : [...entries, entry];
