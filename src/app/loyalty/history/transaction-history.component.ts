/*
 * Shows the member's miles transactions and asks for the first page of them when it is built.
 * Loading, paging and failures are the store's work; this class adds the texts, written in the
 * current language. The store is provided here, so leaving the page for good also ends a request
 * under way.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { injectLeave } from '../../core/routing/leave';
import { RoutePaths } from '../../core/constants/route-paths';
import { dateTostring } from '../../core/dates/calendar';
import { I18nService } from '../../core/texts/i18n.service';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { ListEndComponent } from '../../shared/list-end.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { TransactionHistoryStore } from './transaction-history.store';
import { capitalizeFirstLetter, numbering } from './transactions';

/** What the member has earned and spent, the newest first. The list grows as it is read. */
@Component({
  selector: 'app-transaction-history',
  imports: [
    EmptyStateComponent,
    HeaderComponent,
    IonContent,
    ListEndComponent,
    LoadFailedComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-history.component.html',
  styleUrl: './transaction-history.component.css',
  providers: [TransactionHistoryStore],
})
export class TransactionHistoryComponent {
  readonly #texts = inject(I18nService);
  protected readonly store = inject(TransactionHistoryStore);

  /**
   * A template reaches only members of its class, so the imported function is passed on through a
   * field.
   */
  protected readonly kindOf = capitalizeFirstLetter;
  /**
   * The language is read at each call, not once when the page is built.
   */
  protected readonly numbering = (miles: number) => numbering(miles, this.#texts.language);
  protected readonly trxDateString = (date: string) =>
    dateTostring(date, 'DD MMM YYYY', this.#texts.language);
  protected readonly back = injectLeave(RoutePaths.ACCOUNT_PATH);

  constructor() {
    // The store begins at page 0 with more to come, so this call asks for page 1. Later calls go
    // on from the last page that arrived.
    this.store.requestTrailMilesTransHistory();
  }
}
