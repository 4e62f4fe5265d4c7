// The pages of the gateway for cargo insurance, which the app shows in a frame.
import { html, raw } from 'hono/html';
import type { CargoDesk } from './cargo-desk.ts';
import { companyPage } from '../payments/pages.ts';
import { rupiah } from '../frame/money.ts';

/**
 * The desk's module keeps its insurance type to itself, so it is derived from what `insurance`
 * returns.
 */
type Insurance = ReturnType<CargoDesk['insurance']>;
type Page = ReturnType<typeof companyPage>;

/** The script that the app's page loads. The frame has no scroll bars, so its page reports its height. */
export const gatewayScript = `(() => {
  const { origin } = new URL(document.currentScript.src);
  const fit = ({ source, data }) => {
    const frame = document.getElementById('sgoplus-iframe');
    if (frame && source === frame.contentWindow && data.height > 0) frame.style.height = data.height + 'px';
  };
  window.SGOSignature = {
    getIframeURL: ({ key, paymentId, backUrl }) =>
      origin + '/gateway/cargo?' + new URLSearchParams({ key, paymentId }) + '&backUrl=' + backUrl,
    receiveForm: () => addEventListener('message', fit),
  };
})();
`;

/**
 * Without `raw`, `html` would escape the tags and show them as text. The script measures as soon
 * as the parser reaches it, so both pages put it after their other content.
 */
const tellsHeight = raw(
  `<script>parent.postMessage({ height: document.documentElement.offsetHeight }, '*')</script>`,
);

/**
 * Serves before and after payment: the presence of a policy number alone decides between the form
 * and the link back.
 */
export function insuranceBill(
  { id, policy, shipment, package: { name, total_cost } }: Insurance,
  backUrl: string,
): Page {
  const facts = html`<p class="amount">${rupiah(total_cost)}</p>
    <dl>
      <dt>Air waybill</dt>
      <dd>${shipment.awbNo}</dd>
      <dt>Insurance</dt>
      <dd>${name}</dd>
    </dl>`;
  // Both ways out name `_top`, so they replace the whole window and not just the frame. The form's
  // address carries no query, so hidden fields take the id and the way back along.
  const way = policy
    ? html`<a target="_top" href="${backUrl}">Back to Skyvale</a>`
    : html`<form method="post" action="/gateway/cargo" target="_top">
        <input type="hidden" name="paymentId" value="${id}" />
        <input type="hidden" name="backUrl" value="${backUrl}" />
        <button>Pay ${rupiah(total_cost)}</button>
      </form>`;
  return companyPage(
    'gateway',
    policy ? 'Payment received' : 'Pay Skyvale Cargo',
    html`${facts} ${way} ${tellsHeight}`,
  );
}

/**
 * Offers no form, so nothing can be paid from here, but still reports its height to fit the frame.
 */
export function insuranceRefusal(reason: string): Page {
  return companyPage(
    'gateway',
    'Nothing was charged',
    html`<p class="reason">${reason}</p>
      ${tellsHeight}`,
  );
}
