import { Component, computed, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { PictureComponent } from '../../../shared/picture.component';

/** The common frame of both pages with a journey's details: a header, and a list below the airline's name. */
@Component({
  selector: 'app-history-frame',
  imports: [IonContent, PageHeaderComponent, PictureComponent, TranslatePipe],
  template: `
    <app-page-header [pageTitle]="title()" [subtitle]="title() + '.desc' | translate" (back)="back.emit()" />
    <ion-content>
      <div class="page">
        <div class="card list">
          <div class="row wrap s">
            <app-picture path="public/assets/imgs/skyvale-logo.png" alt="" [width]="65" [height]="16" />
            <span class="grow muted">{{ 'label.common.comp.name' | translate }}</span>
            <ng-content select="[slot=end]" />
          </div>
          <ng-content />
        </div>
      </div>
    </ion-content>
  `,
  styles: '.grow { flex-basis: auto }',
  host: { class: 'screen' },
})
export class HistoryFrameComponent {
  /** Chooses the texts: of a connection's flights, or of a flight's passengers. */
  readonly kind = input.required<'conn' | 'pass'>();
  readonly back = output();

  protected readonly title = computed(() => `page.activity.history.label.detail.title.${this.kind()}`);
}
