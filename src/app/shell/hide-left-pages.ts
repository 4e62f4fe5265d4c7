/**
 * The kit hides a page that was left only when it tidies up, and doesn't always get to it on a busy device: the
 * extras then stay below the payment, within reach of the keyboard and of screen readers.
 */
export function hideLeftPages(): void {
  document.addEventListener(
    'ionViewDidLeave',
    ({ target }) => {
      const page = target as HTMLElement;
      page.classList.add('ion-page-hidden');
      page.setAttribute('aria-hidden', 'true');
    },
    { capture: true },
  );
}
