/**
 * The kit hides a page that was left, except while its address is the visible one: what opens without an
 * address of its own would leave it within reach of the keyboard and of screen readers.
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
