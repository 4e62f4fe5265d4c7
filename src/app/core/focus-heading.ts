/** Focuses a screen's heading: screen readers announce it, and the keyboard continues from there. */
export function focusHeading(heading: HTMLElement | null): void {
  if (!heading) return;
  heading.tabIndex = -1;
  heading.focus({ preventScroll: true });
}

/**
 * Selects the main action of a page or sheet. Often, the next step has the same button. The focus then moves from there
 * to the new heading all the same.
 */
export const mainAction = 'ion-footer *';
