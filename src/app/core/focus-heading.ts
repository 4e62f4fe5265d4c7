/** Focuses a screen's heading: screen readers announce it, and the keyboard continues from there. */
export function focusHeading(heading: HTMLElement | null): void {
  if (!heading) return;
  heading.tabIndex = -1;
  heading.focus({ preventScroll: true });
}

/** Selects the main action of a page or sheet. If it has changed the heading, it now leads on from another step. */
export const mainAction = 'ion-footer *';
