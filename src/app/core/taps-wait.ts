const HALF_SECOND = 500;
/** Pixels between two taps that are meant for the same button. */
const SAME_PLACE = 10;

/**
 * Makes a part of a page ignore taps for half a second: the second of two quick taps was not meant for what the first
 * has brought there.
 */
export function letTapsWait(part: Element | null): void {
  part?.animate({ pointerEvents: ['none', 'none'] }, HALF_SECOND);
}

const buttonOf = (element: Element | null) => element?.closest('button, ion-button, a');

/**
 * Ignores the second of two quick taps when the first has brought another button under the finger, because a list has
 * changed, or a button or question has vanished. `styles.scss` does the same for a new page or sheet, `focusSteps` for a
 * new step.
 */
export function guardSecondTaps(): void {
  let last:
    { page: Element; tapped?: Element | null; time: number; x: number; y: number } | undefined;
  document.addEventListener(
    'click',
    (event) => {
      // `timeStamp` is when the finger has tapped: a slow phone may deliver the tap much later
      const { target, detail, clientX, clientY, timeStamp: time } = event;
      const tapped = buttonOf(target as Element);
      const page = tapped?.closest('.ion-page, ion-alert');
      if (!page || !detail) return; // a key press has no place
      if (
        last &&
        (last.page === page || last.page.localName === 'ion-alert') &&
        last.tapped !== tapped &&
        time > last.time &&
        time - last.time < HALF_SECOND &&
        Math.hypot(clientX - last.x, clientY - last.y) < SAME_PLACE
      ) {
        event.preventDefault();
        return event.stopImmediatePropagation();
      }
      last = { page, tapped, time, x: clientX, y: clientY };
    },
    { capture: true },
  );
}
