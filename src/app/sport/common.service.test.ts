/*
 * Checks the texts of the sports community's terms and prices at their limits, using the real
 * CommonService.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CommonService } from './common.service';

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

// Only full months count: 59 / 30 is cut to 1, while exactly 30 still reads as days.
it.each([
  [30, '30 days'],
  [31, '1 months'],
  [59, '1 months'],
  [60, '2 months'],
])('writes a term of %d days as %s', (days, text) => {
  expect(TestBed.inject(CommonService).getExpireInMonths(days)).toBe(text);
});

it('writes a price that is not there yet as 0', () => {
  expect(TestBed.inject(CommonService).getPriceFormat(null)).toBe('0');
});
