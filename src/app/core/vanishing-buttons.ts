/**
 * After a tap on a button that vanishes, its page ignores taps for half a second: the second of two quick taps must not
 * hit what has taken the button's place. `styles.scss` does the same for a new page or sheet, `focusSteps` for a step.
 */
export function guardVanishingButtons(): void {
  document.addEventListener(
    'click',
    ({ target }) => {
      const button = (target as Element).closest('button, ion-button');
      const page = button?.closest('.ion-page');
      if (!button || !page) return;
      const changes = new MutationObserver(() => {
        if (button.isConnected) return;
        changes.disconnect();
        page.animate({ pointerEvents: ['none', 'none'] }, 500);
      });
      changes.observe(page, { childList: true, subtree: true });
      setTimeout(() => changes.disconnect(), 500);
    },
    { capture: true },
  );
}
