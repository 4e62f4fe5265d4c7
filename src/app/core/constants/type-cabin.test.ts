/*
 * Checks the cabin lookups both ways, including "toString", which objects inherit but which is no
 * cabin code.
 */
import { getTypeCabin, getTypeCabinEnum } from './type-cabin';

it('turns a cabin name into its code and back, and nothing else', () => {
  expect(['Regular Economy', 'Comfortia Class', 'NR'].map(getTypeCabin)).toEqual(['NR', 'PE', undefined]);
  expect(['CE', 'Crestline', 'toString'].map(getTypeCabinEnum)).toEqual(['Crestline', undefined, undefined]);
});
