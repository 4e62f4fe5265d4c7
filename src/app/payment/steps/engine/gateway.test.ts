/*
 * Checks the ways from a payment answer to a gateway, and how the way back is recognised. Forms
 * are judged by what they would send: a helper intercepts `submit` and reads the form, so a direct
 * post and a script can be compared.
 */
import * as fc from 'fast-check';
import type { PaymentGatewayResponse } from 'contract/payment';
import { addressedTo, bankFormScript, gatewayLink, isReturnAddress, postBankForm } from './gateway';

/**
 * Holds more fields than the link or the form may carry, so a stray one would show. `site` differs
 * from the app's own name to prove that it is replaced.
 */
const answer: PaymentGatewayResponse = {
  callbackUrl: 'https://p/e',
  postData: {
    ...{
      url: 'https://a/b?c',
      key: 'K',
      paymentId: 'P',
      bankCode: '008',
      productCode: 'CREDITCARD',
      commCode: 'C',
    },
    ...{ reference_id: 'R', record_locator: 'ABC123', service: 'S', klikBCA_userID: 'sari', site: 'theirs' },
  },
};

/** What the browser would send when `post` runs. */
function posted(post: () => void) {
  const submit = vi.spyOn(HTMLFormElement.prototype, 'submit').mockImplementation(() => {});
  post();
  // `contexts` holds the `this` of each call, here the form that was submitted.
  const form = submit.mock.contexts[0] as HTMLFormElement;
  submit.mockRestore();
  // Both ways leave their form in the document, where the many runs of the property test would
  // pile up.
  form.remove();
  return { method: form.method, action: form.action, fields: [...new FormData(form)] };
}

it('links to the gateway with the six values as they came', () => {
  expect(gatewayLink(answer)).toBe(
    'https://p/e?url=https://a/b?c&key=K&paymentId=P&bankCode=008&productCode=CREDITCARD&commCode=C',
  );
});

// The trailing `//` would turn the appended query into a script comment. URL parsers ignore the
// leading space and the capitals.
it.each(['javascript:alert(1)//', ' JavaScript:alert(1)//', 'data:text/html,x', 'intent://x'])(
  'goes nowhere for %s',
  (callbackUrl) => {
    for (const go of [gatewayLink, postBankForm, bankFormScript])
      expect(() => go({ ...answer, callbackUrl })).toThrow('No web page');
  },
);

it("posts the bank's five fields to our own address, under our own name", () => {
  expect(posted(() => postBankForm(addressedTo('https://bank/pay', answer)))).toEqual({
    method: 'post',
    action: 'https://bank/pay',
    fields: [
      ['reference_id', 'R'],
      ['record_locator', 'ABC123'],
      ['service', 'S'],
      ['klikBCA_userID', 'sari'],
      ['site', 'mevermint'],
    ],
  });
});

it('posts the same form from a script, whatever is typed as the user ID', () => {
  const hostile = fc.constantFrom(`'`, '"', '\\', '`', '${x}', '</script>', '");throw 1;//', 'a');
  fc.assert(
    fc.property(fc.string({ unit: hostile }), (klikBCA_userID) => {
      const typed = { ...answer, postData: { ...answer.postData, klikBCA_userID } };
      const script = bankFormScript(typed);
      expect(script).not.toContain('<');
      expect(posted(() => void (0, eval)(script))).toEqual(posted(() => postBankForm(typed)));
    }),
  );
});

// Host and path must both fit: the fourth address names the itinerary only in a gateway's query,
// and the last has no host.
it.each([
  ['https://M.Skyvale.test/Public-Itinerary?pnr=A', true],
  ['https://m.skyvale.test/hotel/public-itin-hotel?pnr=A', true],
  ['https://m.skyvale.test/pay', false],
  ['https://gateway.test/?back=https://m.skyvale.test/public-itinerary', false],
  ['public-itinerary', false],
])('takes %s for the way back: %s', (address, isBack) => {
  expect(isReturnAddress(address, 'skyvale.test')).toBe(isBack);
});
