/**
 * Makes a part of a page ignore taps for half a second. Use it when a tap moves something else under the finger: the
 * second of two quick taps was not meant for that.
 */
export function letTapsWait(part: Element | null): void {
  part?.animate({ pointerEvents: ['none', 'none'] }, 500);
}
