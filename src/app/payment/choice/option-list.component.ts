/*
 * Draws options as radio buttons and reports the chosen one by name through a two-way binding. The
 * parent owns the options and gives the name its meaning; the list keeps no other state. An option
 * that isn't available stays visible, but is disabled and says why.
 */
import { Component, input, model } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { PictureComponent } from '../../shared/picture.component';

/**
 * Names must be unique within a list: the name is the radio's value and the key by which rows are
 * tracked, so two equal names couldn't be told apart in `chosen`.
 */
export interface PayOption {
  /** The value of `chosen` for this option. */
  name: string;
  /** The text to show, if it isn't the name. */
  desc?: string;
  /**
   * The path that `app-picture` loads, drawn at 44 by 44.
   */
  imageUrl: string;
  /** True if absent. */
  isAvailable?: boolean;
}

/** Banks, stores or wallets, of which one is chosen. */
@Component({
  selector: 'app-option-list',
  imports: [IonRadio, IonRadioGroup, PictureComponent, TranslatePipe],
  template: `
    <ion-radio-group
      [attr.aria-label]="label()"
      [value]="chosen()"
      (ionChange)="chosen.set($event.detail.value)"
    >
      <div class="list">
        @for (option of options(); track option.name) {
          <div>
            <ion-radio
              labelPlacement="end"
              justify="start"
              [value]="option.name"
              [disabled]="option.isAvailable === false"
            >
              <span class="tile">
                <app-picture class="pic" alt="" [path]="option.imageUrl" [width]="44" [height]="44" />
                <span>
                  <b translate="no">{{ option.desc ?? option.name }}</b>
                  @if (option.isAvailable === false) {
                    <br /><b class="error">{{ 'label.common.notAvailable' | translate }}</b>
                  }
                </span>
              </span>
            </ion-radio>
          </div>
        }
      </div>
    </ion-radio-group>
  `,
  styles: `
    ion-radio {
      width: 100%;
    }
    .pic {
      overflow: hidden;
    }
    /* Ionic would fade the whole label, and with it the reason why the option is disabled. */
    ion-radio::part(label) {
      opacity: 1;
    }
    .radio-disabled .pic {
      opacity: 0.4;
    }
  `,
})
export class OptionListComponent {
  /**
   * Only an `isAvailable` of exactly false disables an option.
   */
  readonly options = input.required<readonly PayOption[]>();
  /** The list's name for screen readers. */
  readonly label = input.required<string>();
  /**
   * Undefined while nothing is chosen. A parent can preselect an option by setting its name, and
   * `ionChange` writes the traveller's choice back.
   */
  readonly chosen = model<string>();
}
