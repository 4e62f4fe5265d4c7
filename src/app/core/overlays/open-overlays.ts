type Overlay =
  | HTMLIonActionSheetElement
  | HTMLIonAlertElement
  | HTMLIonLoadingElement
  | HTMLIonModalElement
  | HTMLIonPopoverElement;

/**
 * What lies over the page or is on its way there, the topmost last: also the choices of a select, which the kit opens by
 * itself.
 */
export function openOverlays(): Overlay[] {
  return [
    ...document.querySelectorAll<Overlay>('ion-action-sheet, ion-alert, ion-loading, ion-modal, ion-popover'),
  ];
}

/** Only the end of what is under way takes it away. */
export function isCover(overlay: HTMLElement): boolean {
  return overlay.matches('ion-loading, .progress');
}
