/*
 * Builds the action sheet for one booking and turns the answer into a typed role. One constant
 * list supplies the buttons, the `FlightAction` type and the check of the answer, so an action is
 * added in that list and then handled where the role is switched on. The outer function has to run
 * in an injection context; the function it returns can be called at any later time.
 */
import { inject } from '@angular/core';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import checkmarkCircleOutline from 'ionicons/svg/checkmark-circle-outline.svg' with { loader: 'text' };
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import documentTextOutline from 'ionicons/svg/document-text-outline.svg' with { loader: 'text' };
import locateOutline from 'ionicons/svg/locate-outline.svg' with { loader: 'text' };
import qrCodeOutline from 'ionicons/svg/qr-code-outline.svg' with { loader: 'text' };
import { Overlays } from '../../../core/overlays/overlays.service';

/**
 * The order here is the order of the buttons. `as const` keeps each role a literal, without which
 * `FlightAction` would widen to `string`.
 */
const actions = [
  { role: 'checkin', text: 'page.flight.upcoming.action.checkin', drawing: checkmarkCircleOutline },
  { role: 'boardingPass', text: 'page.flight.upcoming.action.bp', drawing: qrCodeOutline },
  { role: 'itinerary', text: 'page.flight.upcoming.action.itin', drawing: documentTextOutline },
  { role: 'manage', text: 'page.flight.upcoming.action.manage', drawing: briefcaseOutline },
  { role: 'tracking', text: 'Tracking Flight', drawing: locateOutline },
  { role: 'cancel', text: 'page.flight.upcoming.action.close', drawing: closeOutline },
] as const;

export type FlightAction = (typeof actions)[number]['role'];

/** Asks what to do with a flight of a booking. Resolves to undefined if the traveller goes back instead. */
export function injectFlightActions(): (code: string) => Promise<FlightAction | undefined> {
  // Injected here because the returned function runs on a tap, outside any injection context.
  const overlays = inject(Overlays);

  return async (code) => {
    const buttons = actions.map(({ drawing, ...button }) => ({
      ...button,
      // Given only a name, Ionic would load the icon by a request.
      icon: `data:image/svg+xml;utf8,${drawing}`,
    }));
    const chosen = await overlays.actionSheet({
      mode: 'md',
      backdropDismiss: false,
      htmlAttributes: { 'aria-label': code },
      buttons,
    });
    // The answer is looked up in the list instead of being cast, so undefined or a role that isn't
    // listed becomes undefined.
    return actions.find(({ role }) => role === chosen)?.role;
  };
}
