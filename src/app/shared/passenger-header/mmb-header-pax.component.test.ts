/*
 * Drives the header of the add-on pages through its rendered tabs, its outputs and the session.
 * The tests share one booking with two passengers, and `showHeader` lays a test's own inputs over
 * it. After a tap, a new input or a new session, they wait for the fixture before they read the
 * tabs again.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { show } from '../../../testing/show';
import { provideCore } from '../../core/provide-core';
import type { AuthCredentials } from '../../core/session/auth-credentials';
import { CredentialsService } from '../../core/session/credentials.service';
import { MmbHeaderPaxComponent, type PaxHeaderData } from './mmb-header-pax.component';

/**
 * Only the second passenger has a choice, so there is a single icon for removal, and it belongs to
 * index 1.
 */
const dataHeader: PaxHeaderData = {
  departure: 'CGK',
  arrival: 'DPS',
  passengers: [
    { firstName: 'Sari', lastName: 'Wijaya' },
    { firstName: 'ANA', lastName: 'putri' },
  ],
  selectedPaxInfo: [
    { names: [], totalPrice: 0 },
    { names: ['5 kg', '10 kg'], totalPrice: 440_000 },
  ],
  isDelete: true,
};

async function showHeader(inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  // The spread comes last, so a `dataHeader` among the inputs replaces the shared one as a whole.
  const { fixture: header, all } = await show(MmbHeaderPaxComponent, { dataHeader, ...inputs });
  return { header, all };
}

describe('The header of the add-on pages', () => {
  it('tells of a removal, then of the passenger, whose tab it underlines', async () => {
    const { header, all } = await showHeader();
    // Both outputs write into one list, so their order is checked too.
    const told: string[] = [];
    header.componentInstance.onRemoveInfoPax.subscribe((index) => told.push(`remove ${index}`));
    header.componentInstance.onChangePax.subscribe((index) => told.push(`change ${index}`));
    expect(all('.choice').map(({ textContent }) => textContent.trim())).toEqual(['-', '5 kg,10 kg']);

    all('.remove')[0]!.click();
    await header.whenStable();
    expect(told).toEqual(['remove 1', 'change 1']);
    expect(all('.tab').map((tab) => tab.getAttribute('aria-pressed'))).toEqual(['false', 'true']);
  });

  it('underlines the passenger whom the page selects, and brings the tab into sight', async () => {
    // Starts at 1 because the strip doesn't scroll for the first value, and 0 must be a real
    // change.
    const { header, all } = await showHeader({ paxIndex: 1 });
    const reveal = vi.spyOn(all('[role=listitem]')[0]!, 'scrollIntoView');
    header.componentRef.setInput('paxIndex', 0);
    await header.whenStable();
    expect(all('.tab').map((tab) => tab.getAttribute('aria-pressed'))).toEqual(['true', 'false']);
    expect(reveal).toHaveBeenCalledOnce();
  });

  // Each case breaks one condition for removal and leaves the others met.
  it.each([{ isLoading: true }, { dataHeader: { ...dataHeader, isDelete: undefined } }])(
    'offers no removal in case %#',
    async (inputs) => expect((await showHeader(inputs)).all('.remove')).toEqual([]),
  );

  it("shows a benefit on the member's tab alone, and only while a member is signed in", async () => {
    const { header, all } = await showHeader({ benefitValue: 10, isBaggage: true });
    // A hidden benefit stays in the document to keep its room, so it is read as an empty text
    // instead of being absent.
    const legible = () =>
      all('.badge').map(({ style, textContent }) => (style.visibility ? '' : textContent));
    expect(legible()).toEqual(['', '']);

    const session = TestBed.inject(CredentialsService);
    // The blank at the end and the passenger's "ANA putri" test the tolerant comparison: both
    // names become "ana putri".
    session.setCredentials({ full_name: 'Ana Putri ' } as AuthCredentials);
    // It doesn't matter that there is a guest's session too.
    session.setCredentialsB2c({ full_name: 'Guest' } as AuthCredentials);
    await header.whenStable();
    expect(legible()).toEqual(['', 'Extra Baggage 10Kg']);
  });
});
