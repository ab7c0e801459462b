/** After this time a card shows whether its data have come or not. */
export const CardShowDelayMs = 2000;
