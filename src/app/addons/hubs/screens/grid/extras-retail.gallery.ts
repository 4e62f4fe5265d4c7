/*
 * Shows the retail grid for a new booking of two direct flights, handed over as coming from My
 * Booking.
 */
import { retailHub } from '../../hubs';
import { retailOpeners } from '../../openers/openers';
import { provideHub } from '../../provide-hub';
import { prepareNewBooking } from '../sample-hub';

export { MmbRetailComponent as default } from './mmb-retail.component';
export const providers = provideHub(retailHub, retailOpeners);
export const prepare = () => prepareNewBooking({ flights: ['Direct', 'Direct'] }, { isFromMyBooking: true });
