type Overlay =
  | HTMLIonActionSheetElement
  | HTMLIonAlertElement
  | HTMLIonLoadingElement
  | HTMLIonModalElement
  | HTMLIonPopoverElement;

/**
 * The overlays that are open or about to open, the topmost last. Includes the choices of an `ion-select`,
 * which Ionic opens by itself.
 */
export function openOverlays(): Overlay[] {
  return [
    ...document.querySelectorAll<Overlay>('ion-action-sheet, ion-alert, ion-loading, ion-modal, ion-popover'),
  ];
}

/** Whether an overlay covers the page while something runs. The traveller can't close it. */
export function isCover(overlay: HTMLElement): boolean {
  return overlay.matches('ion-loading, .progress');
}
