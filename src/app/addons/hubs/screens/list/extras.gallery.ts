/*
 * Shows the list for a new booking, with the hub and the openers meant for guests.
 */
import { guestHub } from '../../hubs';
import { guestOpeners } from '../../openers/openers';
import { provideHub } from '../../provide-hub';

export { MmbComponent as default } from './mmb.component';
export const providers = provideHub(guestHub, guestOpeners);
export { prepareNewBooking as prepare } from '../sample-hub';
