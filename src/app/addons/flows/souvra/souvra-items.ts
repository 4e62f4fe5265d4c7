/*
 * Adapts the shared item pages to souvenirs: their texts, their status in reports, and where a
 * passenger's choices are kept.
 */
import { PageTypeEnum } from '../../../core/constants/enums';
import type { ItemKind } from '../meals/items/item-kind';

export const souvraItems: ItemKind = {
  title: 'Souvra',
  status: 'souvra',
  lines: 'souvraSsrCodes',
  showsUnpriced: true,
  emptyScreen: PageTypeEnum.SOUVRA_EMPTY,
  cancelQuestion: ['cancel souvra', 'Do you want to cancel souvra?'],
  emptyQuestion: ['pilih Souvra', 'tidak ada tambahan Souvra?'],
};
