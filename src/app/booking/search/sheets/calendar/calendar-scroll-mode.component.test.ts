/*
 * Runs the calendar as a whole, with its list of months, against the test airline. `open` fills in
 * a trip and waits until the first months are drawn; the tests then find days by their distance
 * from today, so they hold on whatever date they run.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { useAirline } from '../../../../../testing/airline';
import { dateAddDay, dateTostring } from '../../../../core/dates/calendar';
import { OpenSheet } from '../../../../core/overlays/open-sheet';
import { provideCore } from '../../../../core/provide-core';
import { I18nService } from '../../../../core/texts/i18n.service';
import type { CalendarFlightData } from '../../rules/date-choice';
import { writeDay } from '../../rules/search-fields';
import { CalendarScrollModeComponent } from './calendar-scroll-mode.component';

const airline = useAirline();
/**
 * 0 is today, 1 is tomorrow.
 */
const inDays = (days: number) => dateTostring(dateAddDay(undefined, days));

async function open(data: Partial<CalendarFlightData> = {}) {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  const fixture = TestBed.createComponent(CalendarScrollModeComponent);
  fixture.componentRef.setInput('FlightDataInput', {
    Type: 'RoundTrip',
    DepartureDate: inDays(3),
    ReturnDate: inDays(4),
    departStation: 'CGK',
    arrivalStation: 'DPS',
    ...data,
  } satisfies CalendarFlightData);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const day = (days: number) => page.querySelector<HTMLElement>(`[data-day="${inDays(days)}"]`)!;
  return { fixture, page, day, done: page.querySelector<HTMLIonButtonElement>('ion-button')! };
}

it('shows what each day costs, and answers with the trip that was picked', async () => {
  const { fixture, page, day, done } = await open();
  // Fits prices such as 850,000 or 1,250,000.
  expect(day(2).querySelector('.price')?.textContent).toMatch(/^\d{3},\d{3}$|^\d,\d{3},\d{3}$/);
  // The trip passed in has both dates, yet nothing counts as chosen until days are tapped.
  expect(done.disabled).toBe(true);

  day(2).click();
  day(9).click();
  await fixture.whenStable();
  expect(day(9).ariaSelected).toBe('true');
  expect(page.querySelector('[role="status"]')?.textContent).toContain(writeDay(inDays(9), 'en-US'));
  const closeSheet = vi.spyOn(TestBed.inject(OpenSheet), 'close');
  done.click();
  // The type and stations are those passed in, while the days are the tapped ones, 2 and 9,
  // instead of 3 and 4.
  expect(closeSheet).toHaveBeenCalledWith('confirm', {
    Type: 'RoundTrip',
    DepartureDate: inDays(2),
    ReturnDate: inDays(9),
    departStation: 'CGK',
    arrivalStation: 'DPS',
    DepartureDateLabel: 'test',
    switchModal: null,
  });
});

it('lets days be picked when their prices fail to come', async () => {
  airline().faults.add({ path: 'GetNewCalendarPrice', status: 500, times: 9 });
  const { fixture, day, done } = await open({ Type: 'OneWay' });
  expect(day(2).querySelector('.price')?.textContent).toBe('');
  day(2).click();
  await fixture.whenStable();
  // A one-way trip is complete after a single day.
  expect(done.disabled).toBe(false);
});

it('can be walked through with the keyboard, beyond the months that are there', async () => {
  const { fixture, page, day } = await open();
  const press = async (key: string) => {
    document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    await fixture.whenStable();
  };
  document.body.append(page);
  day(0).focus();
  // Yesterday can't be reached, so the focus stays on today.
  await press('ArrowLeft');
  expect(document.activeElement).toBe(day(0));
  await press('ArrowDown');
  await press('ArrowRight');
  // A week down and a day to the right: 0 + 7 + 1 = 8.
  expect(document.activeElement).toBe(day(8));
  // Two months are there at first. From day 8, four months on lies at least in the fifth month, so
  // the list has to grow on the way.
  for (let month = 0; month < 4; month++) await press('PageDown');
  expect(page.querySelectorAll('app-calendar-month').length).toBeGreaterThan(4);
  // The tab stop has moved with the focus, leaving none behind in the months passed.
  expect(page.querySelectorAll('[data-day][tabindex="0"]')).toHaveLength(1);
  expect(document.activeElement?.getAttribute('tabindex')).toBe('0');
});
