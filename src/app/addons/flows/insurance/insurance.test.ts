import { TestBed } from '@angular/core/testing';
import { showScreen, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { InAppBrowser } from '../../../platform/in-app-browser';
import type { InsuranceOffer } from '../frame/add-on-trip';
import { insuranceFlow } from './insurance-flow';
import { InsuranceComponent } from './insurance.component';
import { premiumOf } from './premium';
import { sampleProducts as products } from './sample-products';

useAirline();

async function open(offer: Partial<InsuranceOffer> = {}) {
  const hub = await standInHub();
  // The offer is spread last, so a test overrides just what it needs. Without held, the flow
  // treats all chosen products as held.
  const insurance = { products, chosen: [], allowToInsurance: true, ...offer };
  hub.sample.handOver(insuranceFlow, { ...(await hub.sample.trip()), insurance });
  return { ...hub, screen: showScreen(InsuranceComponent) };
}

describe('The insurance flow', () => {
  it('reports the stored products once, with those that are ticked now', async () => {
    // The second entry is a copy with the same code, which must not be reported twice. Rorizo is
    // ticked and unticked again, so it is missing from the result.
    const { screen, events, ends } = await open({ chosen: [products[0]!, { ...products[0]! }] });
    await screen.tick('Rorizo');
    await screen.tick('Shield Baggage');
    await screen.tick('Rorizo', false);
    await screen.tap('Done');
    expect([events, ends]).toEqual([[{ status: 'insurance', data: [products[0], products[2]] }], ['MMB']]);
  });

  it('takes back what the booking does not hold, where the hub has no button for that', async () => {
    // Rorizo is chosen but not held, so unticking it removes it from the report.
    const { screen, events } = await open({ chosen: products.slice(0, 2), held: products.slice(0, 1) });
    await screen.tick('Rorizo', false);
    await screen.tap('Done');
    expect(events[0]!.data).toEqual([products[0]]);
  });

  it.each([true, false])(
    'has "Done" for a ticked product only while insurance is allowed: %s',
    async (allowToInsurance) => {
      const { screen } = await open({ allowToInsurance });
      const done = (await screen.find('ion-footer')).querySelector('ion-button')!;
      // Nothing is stored or ticked yet, so the button starts disabled in both cases.
      await vi.waitUntil(() => done.disabled);
      await screen.tick('Rorizo');
      expect(done.disabled).toBe(!allowToInsurance);
    },
  );

  it('opens the information page from a box, which that ticks', async () => {
    const { screen, events } = await open({ chosen: [products[0]!] });
    const browse = vi.spyOn(TestBed.inject(InAppBrowser), 'open').mockResolvedValue(false);
    await screen.tap('', '.link');
    await screen.tap('Done');
    expect(browse).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/\/insurance\/$/));
    // The first product was stored, so a tap on its link would add nothing. The second product in
    // the result shows that the tap ticked its box.
    expect(events[0]!.data).toEqual(products.slice(0, 2));
  });

  it('says that there is no offer, and leaves', async () => {
    const { alert, events, ends } = await open({ products: [] });
    // The exit follows the alert's promise, so the end has to be awaited.
    await vi.waitUntil(() => ends.length);
    expect([alert.mock.calls[0]![0].header, events]).toEqual(['Insurance Not Available', []]);
  });

  it.each([
    ['SPL', 500, 'IDR 0,500.00/pax'],
    ['SBG', 1_250_000, 'IDR 1,250,000.00/kg'],
  ])('writes the premium of %s, %i, as "%s"', (code, price, text) => {
    expect(premiumOf({ code, price, description: '' })).toBe(text);
  });
});
