/*
 * Keeps the awards a member can redeem, with the loading and failure state that a page shows, and
 * carries out a redemption. Loading goes from the card to the list of its tier; a reload refreshes
 * the member's details first. Redeeming starts from the terms sheet, orders one award and reads
 * the outcome from the response code. When the request itself fails, the miles before and after a
 * reload decide whether the member may be told that nothing was spent.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { RedeemableAward } from 'contract/loyalty';
import { firstValueFrom } from 'rxjs';
import { AccountService } from '../../api/account.service';
import { isRefusal } from '../../api/failures';
import { errorBody } from '../../core/http/api-error-body';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { somethingBad } from '../../core/overlays/messages';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { injectOrderUnderCover } from '../../core/overlays/under-cover';
import { AuthenticationService } from '../../core/session/authentication.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { activationRequest } from '../../travel/miles-card';

const log = new Logger('TrailMilesRedeemComponent');

const title = 'page.account.label.redeem_miles';
/**
 * Compared with the response code of an order that did get an answer. Any code but this one means
 * that the award wasn't redeemed.
 */
const redeemed = '0000';
const notEnoughMiles = '9005';

/** Loads the awards of the member's tier, and redeems one for miles. */
@Injectable()
export class AwardsStore {
  readonly #account = inject(AccountService);
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  readonly #sheets = injectSheets();
  readonly #order = injectOrderUnderCover();
  readonly #redeeming = new OneAtATime();

  readonly loyaltyTrailMiles = computed(() => this.#credentials.loyaltyTrailMiles);
  readonly redeemList = signal<readonly RedeemableAward[]>([]);
  /**
   * Starts as true, so that loading shows before checkMembership has run.
   */
  readonly isLoading = signal(true);
  readonly hasFailed = signal(false);

  /** Loads the awards if the member has an active card. Asks for the activation of an inactive one. */
  async checkMembership(): Promise<void> {
    const card = this.loyaltyTrailMiles();
    if (card && card.status !== 'INACTIVEEMAIL') return this.#requestList(card.tierId);
    // Without a card there is nothing to load or to say: loading ends and the list stays empty.
    this.isLoading.set(false);
    if (card) await this.#tell(activationRequest, 'warning');
  }

  /** Reads the miles and the awards again, after a purchase or a failure. */
  async reload(): Promise<void> {
    this.isLoading.set(true);
    this.hasFailed.set(false);
    try {
      // Must come before checkMembership, which takes the card and its tier from the refreshed
      // details.
      await firstValueFrom(this.#authentication.retrieveUserDetailTrailMiles());
    } catch (failure) {
      return this.#fail(failure);
    }
    await this.checkMembership();
  }

  async viewTnC(award: RedeemableAward): Promise<void> {
    // Spans both the sheet and the purchase, so a second tap during either starts nothing.
    await this.#redeeming.run(async () => {
      const { role } = await this.#sheets.open(
        import('../../shared/sheets/tnc-modal.component').then((sheet) => sheet.TncModalComponent),
        {
          title: award.awardcode,
          subtitle: award.description,
          bannerUrl: award.urlimage,
          content: award.termcondition,
          isSubmitable: true,
          submitText: `${this.#text('redeem_miles.redeem_with')}${award.fixprice} miles`,
        },
        { backdropDismiss: false },
      );
      // Closing the sheet with any other role spends nothing.
      if (role === 'confirm') await this.#redeemAward(award.awardcode);
    });
  }

  async #requestList(tier: string): Promise<void> {
    try {
      const { result } = await firstValueFrom(this.#account.getAwardRedeemList({ source: 'MOBILE', tier }));
      // An empty answer leaves the list as it was.
      if (result.length) this.redeemList.set(result);
      this.isLoading.set(false);
    } catch (failure) {
      this.#fail(failure);
    }
  }

  #fail(failure: unknown): void {
    log.error(failure);
    this.hasFailed.set(true);
    this.isLoading.set(false);
  }

  /** Goes on when the page is left, since the miles may already be spent. */
  async #redeemAward(AwardCode: string): Promise<void> {
    const message = `${this.#text('redeem_miles.process')}${AwardCode} ..`;
    const request = this.#account.buyAwardRedeem({ source: 'MOBILE', AwardCode, Quantity: 1 });
    try {
      const { responsecode, responsemessage } = (await this.#order(request, message, title)).status;
      // A refusal can arrive as a normal answer with its own code. Too few miles get a text of the
      // app, other codes the message of the server.
      if (responsecode === notEnoughMiles) void this.#tell('redeem_miles.insufficient_point', 'danger');
      else if (responsecode !== redeemed) void this.#tell(responsemessage, 'danger');
      else {
        // Not awaited, so the miles and awards are read again while the message is still open.
        void this.#tell('redeem_miles.success');
        await this.reload();
      }
    } catch (failure) {
      log.error(failure);
      // A refusal settles the matter without another request. Otherwise the outcome is unknown,
      // and the balance has to tell.
      const isUnspent = isRefusal(failure) || (await this.#findsMilesUntouched());
      const text = errorBody(failure).statusMessage || somethingBad;
      void this.#tell(isUnspent ? text : 'redeem_miles.perhaps_redeemed', 'danger');
    }
  }

  /** Resolves to whether no miles were spent. If only the answer was lost, another try would pay twice. */
  async #findsMilesUntouched(): Promise<boolean> {
    // Read before the reload, which replaces it. With 9000 miles before, 9000 after means unspent
    // and 4000 means spent.
    const before = this.loyaltyTrailMiles()?.awardMiles;
    await this.reload();
    // A failed reload, even of the awards alone, proves nothing and counts as possibly spent. The
    // member is then warned rather than invited to try again.
    return !this.hasFailed() && this.loyaltyTrailMiles()?.awardMiles === before;
  }

  /**
   * Takes a translation key or a finished message of the server. It resolves only when the overlay
   * call does, so callers that must go on don't await it.
   */
  async #tell(subHeader: string, cssClass = ''): Promise<void> {
    const buttons = [{ text: 'Ok', role: 'confirm' }];
    await this.#overlays.actionSheet({ header: title, subHeader, cssClass, buttons });
  }

  #text(key: string): string {
    return this.#translate.instant(key) as string;
  }
}
