const HALF_SECOND = 500;

/**
 * Makes a part of a page ignore taps for half a second: the second of two quick taps was not meant for what the first
 * has brought there.
 */
export function letTapsWait(part: Element | null): void {
  part?.animate({ pointerEvents: ['none', 'none'] }, HALF_SECOND);
}

const buttonOf = (element: Element | null) => element?.closest('button, ion-button, a');

/**
 * Calls `letTapsWait` when another button comes under the finger after a tap, because a list has changed or a button has
 * vanished. `styles.scss` does the same for a new page or sheet, `focusSteps` for a new step.
 */
export function guardSecondTaps(): void {
  let touches = 0;
  document.addEventListener('pointerdown', () => touches++, { capture: true });
  document.addEventListener(
    'click',
    ({ target, detail, clientX, clientY }) => {
      const tapped = buttonOf(target as Element);
      const page = tapped?.closest('.ion-page');
      if (!page || !detail) return; // a key press has no place
      const since = Date.now();
      const touch = touches;
      const look = () => {
        if (touches !== touch) return; // the customer scrolls, which moves other buttons there, or has tapped again
        const now = buttonOf(document.elementFromPoint(clientX, clientY));
        if (now && now !== tapped && page.contains(now)) return letTapsWait(page);
        if (Date.now() - since < HALF_SECOND) requestAnimationFrame(look);
      };
      requestAnimationFrame(look);
    },
    { capture: true },
  );
}
