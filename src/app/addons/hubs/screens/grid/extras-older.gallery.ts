/*
 * Shows the retail grid as the older hub, with fixed English texts in place of keys and without
 * the Covid pause.
 */
import { olderHub } from '../../hubs';
import { olderOpeners } from '../../openers/openers';
import { provideHub } from '../../provide-hub';
import { GRID_STYLE, olderStyle } from './grid-style';

export { MmbRetailComponent as default } from './mmb-retail.component';
export const visitor = 'member';
export const providers = [provideHub(olderHub, olderOpeners), { provide: GRID_STYLE, useValue: olderStyle }];
export { prepareNewBooking as prepare } from '../sample-hub';
