/*
 * Tests the payment page together with the real PaymentGateway, while the gateway's global object
 * and the events of its script are simulated. In a browser, the address must be in the frame
 * before receiveForm runs, and a script that failed must be replaced on retry. On a phone, the
 * page opens in the in-app browser until the return address comes up. A global object set before
 * the page is rendered spares the script; the test of the failing script leaves it unset.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { usePhone } from '../../../testing/phone';
import { show } from '../../../testing/show';
import { arrivesAt, provideAnyPage } from '../../../testing/visitor';
import { APP_CONFIG, appConfig } from '../../core/config/config';
import { PageStateService } from '../../core/page-state/page-state.service';
import { SAVED_INSURANCE } from '../handovers';
import { PaymentCargoMainComponent } from './payment-cargo-main.component';

async function open() {
  const backUrlEspay = 'https://app.example/cargo/payment/complete';
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideAnyPage(),
      { provide: APP_CONFIG, useValue: { ...appConfig, espayKey: 'merchant', backUrlEspay } },
    ],
  });
  // Must precede the rendering: the component reads the saved insurance while its fields are
  // initialised.
  TestBed.inject(PageStateService).merge(SAVED_INSURANCE, { savedInsurance: { id: '3f2a-9c-71' } });
  return show(PaymentCargoMainComponent);
}

// PaymentGateway reuses this global when it exists, so a leftover would keep the next test from
// loading the script.
afterEach(() => {
  globalThis.SGOSignature = undefined;
});

it('fills the frame with the page that the gateway names for the payment', async () => {
  const getIframeURL = vi.fn(() => 'about:blank?gateway');
  // The gateway looks for the frame, which must be there by then.
  const receiveForm = vi.fn(() => document.querySelector<HTMLIFrameElement>('#sgoplus-iframe')?.src);
  globalThis.SGOSignature = { getIframeURL, receiveForm };
  const page = await open();
  // The query in receiveForm finds only elements that are attached to the document.
  document.body.append(page.element);
  await vi.waitFor(() => expect(receiveForm).toHaveBeenCalledOnce());
  expect(receiveForm).toHaveReturnedWith('about:blank?gateway');
  // The id loses its hyphens, is appended as ?id=3f2a9c71, and then the whole address is encoded,
  // so that "?" becomes %3F and "=" becomes %3D.
  expect(getIframeURL.mock.calls).toEqual([
    [
      {
        key: 'merchant',
        paymentId: '3f2a9c71',
        backUrl: 'https%3A%2F%2Fapp.example%2Fcargo%2Fpayment%2Fcomplete%3Fid%3D3f2a9c71',
      },
    ],
  ]);
});

it('says so when the gateway’s script doesn’t load, and asks for it anew', async () => {
  const page = await open();
  const script = () =>
    document.head.querySelector<HTMLScriptElement>(`script[src="${appConfig.espayScriptUrl}"]`);
  script()!.dispatchEvent(new Event('error'));
  await vi.waitFor(() => expect(page.all('app-load-failed')).toHaveLength(1));
  // The failed element has to be gone, or the query below would find it instead of the new one.
  expect(script()).toBeNull();
  await page.tap('app-load-failed ion-button');
  // Set before the load event, since the handler fails when the global is still missing.
  globalThis.SGOSignature = { getIframeURL: () => 'about:blank', receiveForm: () => {} };
  script()!.dispatchEvent(new Event('load'));
  await vi.waitFor(() => expect(page.all('iframe')).toHaveLength(1));
});

describe('on a phone', () => {
  const phone = usePhone();

  it('opens that page over the app, whose container would keep the fields of its forms, until it leads back', async () => {
    globalThis.SGOSignature = { getIframeURL: () => 'https://gateway.test/pay', receiveForm: () => {} };
    const page = await open();
    await vi.waitUntil(() => phone().callsOf('InAppBrowser.openWebView').length);
    expect(phone().callsOf('InAppBrowser.openWebView')).toMatchObject([{ url: 'https://gateway.test/pay' }]);
    expect(page.all('iframe')).toEqual([]);

    // An address of the app inside the query is not enough: the browser closes only for an address
    // that starts with the return address.
    phone().tell('InAppBrowser.urlChangeEvent', { url: 'https://bank.test/?next=https://app.example/cargo' });
    expect(phone().callsOf('InAppBrowser.close')).toEqual([]);
    const url = 'https://app.example/cargo/payment/complete?id=3f2a9c71';
    phone().tell('InAppBrowser.urlChangeEvent', { url });
    expect(phone().callsOf('InAppBrowser.close')).toHaveLength(1);
    await arrivesAt('/cargo/payment/complete?id=3f2a9c71');
  });
});
