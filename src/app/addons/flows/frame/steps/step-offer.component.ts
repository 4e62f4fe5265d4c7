import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import informationCircleOutline from 'ionicons/svg/information-circle-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../../shared/icon/icon.component';
import { PictureComponent } from '../../../../shared/picture.component';

/** The row that tells what a step sells. Its content is the note on the price. */
@Component({
  selector: 'app-step-offer',
  imports: [IconComponent, PictureComponent, TranslatePipe],
  template: `
    <app-picture eager alt="" [path]="picture()" [width]="56" [height]="56" />
    <div>
      <h2>{{ heading() | translate }}</h2>
      <p class="muted s"><ng-content /></p>
    </div>
    @if (hasInfo()) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'step.information' | translate"
        (click)="info.emit()"
      >
        <app-icon name="information-circle-outline" />
      </button>
    } @else {
      <app-icon class="muted" name="information-circle-outline" />
    }
  `,
  styles: `
    :host {
      display: grid;
    }
    button {
      margin-inline-end: calc(-1 * var(--s3));
      color: var(--green-700);
    }
  `,
  host: { class: 'card tile' },
})
export class StepOfferComponent {
  /** A key, or a text as it is. */
  readonly heading = input.required<string>();
  /** A path in the asset store. */
  readonly picture = input.required<string>();
  /** If false, there is no information, and its icon isn't a button. */
  readonly hasInfo = input(true);
  readonly info = output();

  constructor() {
    addIcons({ informationCircleOutline });
  }
}
