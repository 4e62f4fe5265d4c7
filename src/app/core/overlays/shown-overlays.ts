const overlays = ':is(ion-action-sheet, ion-alert, ion-loading, ion-modal, ion-popover):not(.overlay-hidden)';

/** What lies over the page, the topmost last: also the choices of a select, which the kit opens by itself. */
export function shownOverlays(): HTMLIonModalElement[] {
  return [...document.querySelectorAll<HTMLIonModalElement>(overlays)];
}

/** Only the end of what is under way takes it away. */
export function isCover(overlay: HTMLElement): boolean {
  return overlay.matches('ion-loading, .progress');
}
