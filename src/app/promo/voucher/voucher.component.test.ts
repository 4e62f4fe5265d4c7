/*
 * Opens the voucher page and the details page with the same stored voucher and compares worth and
 * expiry across languages. It then follows the hidden way from one page to the other. find has to
 * run before show, since the pages read the voucher while they are constructed.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { show } from '../../../testing/show';
import { arrivesAt, provideAnyPage } from '../../../testing/visitor';
import { PageStateService } from '../../core/page-state/page-state.service';
import { I18nService } from '../../core/texts/i18n.service';
import { FOUND_VOUCHER } from '../../travel/payment/found-voucher';
import { VoucherDetailPage } from './voucher-detail.page';
import { VoucherComponent } from './voucher.component';

function find(language: string): void {
  TestBed.configureTestingModule({ providers: [provideTranslateService(), provideAnyPage()] });
  const texts = TestBed.inject(I18nService);
  texts.init('en-US', ['en-US', 'id-ID']);
  texts.language = language;
  // Holds two edge cases: an empty booking code, and an expiration late in the evening in UTC,
  // which is already 3 May in the airline's time.
  TestBed.inject(PageStateService).replace(FOUND_VOUCHER, {
    status: 'Available',
    voucherReference: 'HEMAT',
    voucherAvailable: 200_000,
    bookingCode: '',
    expiration: '2027-05-02T17:30:00Z',
  });
}

it.each([
  { language: 'id-ID', page: VoucherComponent, worth: 'Rp200.000', expiry: 'Mon, 3 May 2027' },
  { language: 'en-US', page: VoucherComponent, worth: 'Rp200,000', expiry: 'Mon, 3 May 2027' },
  { language: 'id-ID', page: VoucherDetailPage, worth: 'Rp200,000', expiry: 'Valid until, 3 May 2027' },
])('says what a voucher is worth in $language: $worth', async ({ language, page, worth, expiry }) => {
  find(language);
  const { element, read } = await show<unknown>(page);
  expect(element.textContent).toContain(worth);
  expect(element.textContent).toContain(expiry);
  // Only the voucher page puts a dash in place of the empty booking code.
  expect(read('dd').includes('-')).toBe(page === VoucherComponent);
});

it('has the way to the details ready, out of sight', async () => {
  find('en-US');
  const { tap } = await show(VoucherComponent);
  // The button is in the document although its section is hidden, so it can be tapped here.
  await tap('[hidden] button');
  await arrivesAt('/public/voucher/detail');
});
