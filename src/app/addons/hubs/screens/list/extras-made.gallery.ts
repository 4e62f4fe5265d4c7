/*
 * Shows the list to a member whose booking is already made, with the members' hub and openers.
 */
import { memberHub } from '../../hubs';
import { memberOpeners } from '../../openers/openers';
import { provideHub } from '../../provide-hub';

export { MmbComponent as default } from './mmb.component';
export const visitor = 'member';
export const providers = provideHub(memberHub, memberOpeners);
export { prepareMadeBooking as prepare } from '../sample-hub';
