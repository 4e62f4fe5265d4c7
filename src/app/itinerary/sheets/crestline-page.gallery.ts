/*
 * Shows the Crestline sheet with its route's providers, as if from "public-itin".
 */
import { crestlinePage } from './crestline-page';

export { CrestlineItinComponent as default } from './crestline-itin.component';
export const { providers } = crestlinePage('public-itin');
