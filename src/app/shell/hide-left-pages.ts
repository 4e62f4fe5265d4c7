/**
 * Hides each page as soon as it is left. Ionic does so only when it cleans up, which a busy device may never
 * get to: the extras would stay below the payment page, within reach of the keyboard and of screen readers.
 */
export function hideLeftPages(signal: AbortSignal): void {
  document.addEventListener(
    'ionViewDidLeave',
    ({ target }) => {
      const page = target as HTMLElement;
      page.classList.add('ion-page-hidden');
      page.setAttribute('aria-hidden', 'true');
    },
    { capture: true, signal },
  );
}
