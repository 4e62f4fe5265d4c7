/*
 * Wraps the shipment's details in a sheet with a header that closes it. The opener passes one Data
 * object: its type decides whether there is a body, its title what the header says.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { CargoDataResponse } from 'contract/cargo';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { DetailCargoInsuranceComponent } from './detail-cargo-insurance.component';

export interface PopupCargoData {
  /** "DETAIL" shows the shipment; a sheet of any other type is empty. */
  type: string;
  data: CargoDataResponse;
  /**
   * Without a title the header reads "Close". An empty string is kept as it is, since only null
   * and undefined fall back.
   */
  title?: string;
}

/** Shows a shipment in a sheet. */
@Component({
  selector: 'app-popup-cargo',
  imports: [DetailCargoInsuranceComponent, IonContent, PageHeaderComponent, TranslatePipe],
  template: `
    <h1 class="for-readers">{{ 'page.cargo.insurance.label.detail' | translate }}</h1>
    <app-page-header [pageTitle]="Data().title ?? 'Close'" leave="close" (back)="sheet.close()" />
    <ion-content>
      @if (Data().type === 'DETAIL') {
        <div class="page" tabindex="0">
          <app-detail-cargo-insurance [DataCargo]="Data().data" />
        </div>
      }
    </ion-content>
  `,
})
export class PopupCargoComponent {
  readonly Data = input.required<PopupCargoData>();

  /**
   * The sheet this component is rendered in; the header's back event closes it.
   */
  protected readonly sheet = inject(OpenSheet);
}
