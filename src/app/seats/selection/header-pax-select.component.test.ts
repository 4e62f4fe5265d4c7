/*
 * Renders the header with two passengers and checks both of its effects: the events it emits and
 * the marks it writes into the list it was given.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideCore } from '../../core/provide-core';
import { type HeaderPassenger, HeaderPaxSelectComponent } from './header-pax-select.component';

it('carries the item to the tapped passenger, and tells of them again when the item changes', async () => {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  const passenggers: HeaderPassenger[] = ['Sari', 'Budi'].map((firstName, passenggerNumber) => ({
    firstName,
    lastName: 'Wijaya',
    passenggerNumber,
  }));
  const header = TestBed.createComponent(HeaderPaxSelectComponent);
  const told: string[] = [];
  header.componentInstance.paxDataSelected.subscribe(({ firstName }) => told.push(firstName));
  header.componentRef.setInput('paxSegment', { departure: 'CGK', arrival: 'DPS', passenggers });
  header.componentRef.setInput('itemInfo', '3A');
  await header.whenStable();

  const tabs = (header.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.tab');
  tabs[1]!.click();
  header.componentRef.setInput('itemPrice', 149_000);
  await header.whenStable();

  // Sari is told on the first render, as position 0 is selected at the start. Budi comes once from
  // the tap and once from the new price.
  expect(told).toEqual(['Sari', 'Budi', 'Budi']);
  // These are the very objects passed in, so the page sees the marks without copying anything
  // back. The item has left Sari, who had it first.
  expect(passenggers).toMatchObject([
    { isSelected: false, itemInfo: null, itemPrice: null },
    { isSelected: true, itemInfo: '3A', itemPrice: 149_000 },
  ]);
  expect(tabs[1]!.textContent).toMatch(/3A.*Budi Wijaya.*\+.*IDR.*149,000/);
});
