import type { PaymentGatewayResponse } from 'contract/payment';
import { urlOf, webPage } from '../../../platform/web-page';

/* The ways from the airline's answer to the pages of a gateway. */

const linkKeys = ['url', 'key', 'paymentId', 'bankCode', 'productCode', 'commCode'] as const;
const bankFields = ['reference_id', 'record_locator', 'service', 'klikBCA_userID', 'site'] as const;

/** The gateway reads the values as the airline wrote them, so they are not escaped again. */
export function gatewayLink({ callbackUrl, postData }: PaymentGatewayResponse): string {
  return webPage(`${callbackUrl}?${linkKeys.map((key) => `${key}=${postData[key]}`).join('&')}`);
}

/** Returns the answer with the given form address, and the name by which the gateway knows the app. */
export function addressedTo(callbackUrl: string, answer: PaymentGatewayResponse): PaymentGatewayResponse {
  return { ...answer, callbackUrl, postData: { ...answer.postData, site: 'mevermint' } };
}

/** Posts the bank's form. The browser then leaves the app for the bank's page. */
export function postBankForm(answer: PaymentGatewayResponse): void {
  const { action, fields } = bankForm(answer);
  const form = Object.assign(document.createElement('form'), { method: 'post', action, hidden: true });
  for (const [name, value] of fields)
    form.append(Object.assign(document.createElement('input'), { name, value }));
  document.body.append(form);
  form.submit();
}

/** A script that does the same in another site's page. Escaped, since the traveller types one value. */
export function bankFormScript(answer: PaymentGatewayResponse): string {
  const literal = JSON.stringify(bankForm(answer)).replaceAll('<', '\\u003c');
  return `(({ action, fields }) => {
    const form = Object.assign(document.createElement('form'), { method: 'POST', action });
    for (const [name, value] of fields) form.append(Object.assign(document.createElement('input'), { name, value }));
    document.body.append(form);
    form.submit();
  })(${literal});`;
}

/** Whether a gateway has sent the payer back to the airline's itinerary. */
export function isReturnAddress(address: string, airlineWebDomain: string): boolean {
  const host = urlOf(address)?.hostname ?? '';
  return host.includes(airlineWebDomain.toLowerCase()) && namesItinerary(address);
}

/** A hotel's itinerary has its own address, "public-itin-hotel", to which the usual one soon redirects. */
export function namesItinerary(address: string): boolean {
  return /public-itin(erary|-hotel)/i.test(address);
}

function bankForm({ callbackUrl, postData }: PaymentGatewayResponse) {
  return { action: webPage(callbackUrl), fields: bankFields.map((name) => [name, postData[name]]) };
}
