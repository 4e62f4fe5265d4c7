/*
 * Answers the address of any one promotion with the same fixed notice and writes the promotion's
 * key to the log. The key comes from the route and isn't used by the template.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Logger } from '../../core/log/logger';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

const log = new Logger('MyPromoDetailComponent');

/** The target of links to single promotions, which have no details yet. Logs the links that are followed. */
@Component({
  selector: 'app-mypromo-detail-public',
  imports: [EmptyStateComponent, IonContent, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header pageTitle="My Promo" backTo="/public/mypromo" />
    <ion-content>
      <div class="page">
        <app-empty-state
          class="card"
          [heading]="'mypromo.no_details' | translate"
          [message]="'mypromo.no_details.advice' | translate"
        />
      </div>
    </ion-content>
  `,
})
export class MyPromoDetailComponent {
  constructor() {
    // The name "promokey" has to match the parameter in the route's path, or undefined is logged.
    // The snapshot is read once, when the page is created.
    log.info('==', inject(ActivatedRoute).snapshot.params['promokey']);
  }
}
