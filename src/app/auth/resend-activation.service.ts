import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ErrorCode, findErrorCode } from '../core/constants/error-codes';
import { Logger } from '../core/log/logger';
import { Overlays } from '../core/overlays/overlays.service';
import { injectUnderCover } from '../core/overlays/under-cover';
import { RegisterService } from './register.service';

const log = new Logger('ResendActivation');

/** The keys of the question's texts. */
const standardQuestion = {
  title: 'err.account.activation.resendActivation.title',
  message: 'err.account.activation.resendActivation.message',
};

/** Sends the activation mail again, for travellers who haven't followed its link. */
@Injectable({ providedIn: 'root' })
export class ResendActivation {
  readonly #client = inject(RegisterService);
  readonly #overlays = inject(Overlays);
  readonly #underCover = injectUnderCover();
  readonly #translate = inject(TranslateService);

  /** Asks whether to send the mail again. `tell` shows the outcome, a text or its key, as the page does. */
  async offer(
    email: string,
    tell: (outcome: string) => Promise<void>,
    question = standardQuestion,
  ): Promise<void> {
    const answer = await this.#overlays.alert({
      subHeader: question.title,
      message: question.message,
      buttons: [
        { text: 'button.no', role: 'cancel' },
        { text: 'button.yes', role: 'confirm' },
      ],
    });
    if (answer !== 'confirm') return;
    const code = await this.send(email);
    const isSent = ErrorCode[71811].matches(code);
    await tell(
      isSent
        ? (this.#translate.instant('activation.resend.sent', { email }) as string)
        : (findErrorCode(code)?.translateCode ?? 'activation.resend.error'),
    );
  }

  /** Resolves to the back end's result code: 71811 if the mail was sent, undefined if the request failed. */
  async send(email: string): Promise<string | undefined> {
    const request = this.#client.resendEmailActivation(email);
    const answer = await this.#underCover(request).catch(() => undefined);
    log.debug('Answer:', answer);
    return answer?.code;
  }
}
