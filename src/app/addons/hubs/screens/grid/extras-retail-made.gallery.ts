/*
 * Shows the retail grid to a member whose booking is already made, instead of preparing a new one.
 */
import { retailHub } from '../../hubs';
import { retailOpeners } from '../../openers/openers';
import { provideHub } from '../../provide-hub';

export { MmbRetailComponent as default } from './mmb-retail.component';
export const visitor = 'member';
export const providers = provideHub(retailHub, retailOpeners);
export { prepareMadeBooking as prepare } from '../sample-hub';
