import { inject, Injectable } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';

/** What the gateway's script brings into the page. */
interface EmbedScript {
  /** Answers with the address of the gateway's page for a payment. */
  getIframeURL(request: GatewayRequest): string;
  /** Lets the page in the frame have its way with the frame. */
  receiveForm(): void;
}
interface GatewayRequest {
  key: string;
  paymentId: string;
  /** Where the payer returns to, encoded. */
  backUrl: string;
}
export interface GatewayPage extends Pick<EmbedScript, 'receiveForm'> {
  address: string;
  paymentId: string;
  returnAddress: string;
}
declare global {
  var SGOSignature: EmbedScript | undefined;
}

/** The gateway that shows its page inside the app's. Its script is fetched for the first payment, and by no other page. */
@Injectable({ providedIn: 'root' })
export class PaymentGateway {
  readonly #config = inject(APP_CONFIG);

  /** The gateway knows a payment by its id without hyphens. */
  async open(insuranceId: string): Promise<GatewayPage> {
    const { espayKey: key, backUrlEspay, espayScriptUrl } = this.#config;
    const paymentId = insuranceId.replaceAll('-', '');
    const returnAddress = `${backUrlEspay}?id=${paymentId}`;
    const backUrl = encodeURIComponent(returnAddress);
    const script = globalThis.SGOSignature ?? (await load(espayScriptUrl));
    return {
      address: script.getIframeURL({ key, paymentId, backUrl }),
      receiveForm: () => script.receiveForm(),
      paymentId,
      returnAddress,
    };
  }
}

function load(address: string): Promise<EmbedScript> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    const fail = () => {
      // It is asked for anew with the next try.
      script.remove();
      reject(new Error('The payment gateway has not loaded'));
    };
    script.onload = () => (globalThis.SGOSignature ? resolve(globalThis.SGOSignature) : fail());
    script.onerror = fail;
    script.src = address;
    document.head.append(script);
  });
}
