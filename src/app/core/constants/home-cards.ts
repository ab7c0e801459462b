/** How long a card waits for its data before it shows without them. */
export const CardShowDelayMs = 2000;
