import { inject, Injectable } from '@angular/core';
import { APP_CONFIG } from '../../core/config/config';

/** The global object of the gateway's script. */
interface EmbedScript {
  /** Returns the address of the gateway's page for a payment. */
  getIframeURL(request: GatewayRequest): string;
  /** Starts listening to the page in the frame, which reports its height, for example. */
  receiveForm(): void;
}
interface GatewayRequest {
  key: string;
  paymentId: string;
  /** The encoded address to which the payer returns. */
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

/** Opens the gateway's page for a payment. Its script is fetched with the first one. */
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
      // The next attempt adds a new one.
      script.remove();
      reject(new Error('The payment gateway has not loaded'));
    };
    script.onload = () => (globalThis.SGOSignature ? resolve(globalThis.SGOSignature) : fail());
    script.onerror = fail;
    script.src = address;
    document.head.append(script);
  });
}
