/*
 * Frames a per-passenger add-on screen: a header with passenger tabs, an optional slogan, the
 * projected content, and one button at the foot. It holds no state of its own. Inputs go straight
 * into the template, and each tap is handed to the parent as an output, so selecting, leaving and
 * confirming are up to the parent. Slogan texts pass through the translate pipe, but `action` is
 * printed as given and must arrive translated.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import informationCircleOutline from 'ionicons/svg/information-circle-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import {
  type FlightHeading,
  PassengerHeaderComponent,
} from '../../../shared/passenger-header/passenger-header.component';
import {
  PassengerStripComponent,
  type PassengerTab,
} from '../../../shared/passenger-header/passenger-strip.component';
import { PictureComponent } from '../../../shared/picture.component';

/** The texts that present an add-on on its page. Each may be a key. */
export interface Slogan {
  title: string;
  /**
   * Without it, the paragraph under the title is left out.
   */
  text?: string;
  /**
   * A path for `app-picture`, drawn at 56 by 56. Without it, the title moves to the start of the
   * row.
   */
  picture?: string;
  /** Shows an information icon beside it. */
  hasInfo?: boolean;
}

/** The screen of an add-on that each passenger chooses. Its content is for the selected passenger. */
@Component({
  selector: 'app-passenger-page',
  imports: [
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    PassengerHeaderComponent,
    PassengerStripComponent,
    PictureComponent,
    TranslatePipe,
  ],
  template: `
    <app-passenger-header [heading]="heading()" [leave]="leave()" (closed)="closed.emit()">
      <app-passenger-strip [tabs]="tabs()" [selected]="paxIndex()" (tapped)="paxIndexChange.emit($event)" />
    </app-passenger-header>
    <ion-content>
      <div class="page">
        @if (slogan(); as slogan) {
          <div class="slogan row">
            @if (slogan.picture) {
              <app-picture eager alt="" [path]="slogan.picture" [width]="56" [height]="56" />
            }
            <div class="grow">
              <h2>{{ slogan.title | translate }}</h2>
              @if (slogan.text) {
                <p class="muted s">{{ slogan.text | translate }}</p>
              }
            </div>
            @if (slogan.hasInfo) {
              <button
                type="button"
                class="icon-button"
                [attr.aria-label]="'page.tnc.label.title' | translate"
                (click)="info.emit()"
              >
                <app-icon name="information-circle-outline" />
              </button>
            }
          </div>
        }
        <ng-content />
      </div>
    </ion-content>
    <ion-footer>
      <div class="foot">
        <ion-button expand="block" [disabled]="disabled()" (click)="done.emit()">
          {{ action() }}
        </ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    /* Room for a price, so that the first choice doesn't move the page under the finger. */
    app-passenger-strip {
      min-height: 5rem;
    }
    .slogan {
      gap: var(--s3);
      padding-block: var(--s1);
    }
    app-picture {
      flex: none;
    }
    button {
      color: var(--green-700);
      font-size: var(--t-l);
    }
  `,
  host: { class: 'screen' },
})
export class PassengerPageComponent {
  readonly heading = input.required<FlightHeading>();
  readonly leave = input<'back' | 'close'>('close');
  readonly tabs = input.required<readonly PassengerTab[]>();
  /**
   * The selected tab. A tap doesn't change it here: the parent has to set the value from
   * `paxIndexChange`, or bind both at once with `[(paxIndex)]`, which relies on the two names
   * matching.
   */
  readonly paxIndex = input(0);
  /**
   * If absent, the whole block is dropped, including the information button, and the projected
   * content comes first.
   */
  readonly slogan = input<Slogan>();
  /** The text of the button at the bottom. */
  readonly action = input.required<string>();
  /**
   * Blocks the button at the foot only. The tabs, the information button and the header still
   * respond, so a passenger with nothing to confirm can be left for another.
   */
  readonly disabled = input(false);

  /** Also emitted for the passenger who is already selected. */
  readonly paxIndexChange = output<number>();
  readonly closed = output();
  /**
   * Can only fire if the slogan is given with `hasInfo`, since its button is rendered nowhere
   * else.
   */
  readonly info = output();
  readonly done = output();

  constructor() {
    // The template refers to the icon by name, so it has to be registered before the first
    // rendering.
    addIcons({ informationCircleOutline });
  }
}
