/*
 * Wraps the shared page header, switches off its own way out and puts a close button into its end
 * slot instead. It closes nothing itself, but tells the host through `closed`.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';

/** The title of a step of the rating, with the way out at its end. */
@Component({
  selector: 'app-rating-header',
  imports: [IconComponent, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header leave="none" [pageTitle]="heading()">
      <button
        slot="end"
        type="button"
        class="icon-button"
        [attr.aria-label]="'button.close' | translate"
        (click)="closed.emit()"
      >
        <app-icon name="close-outline" />
      </button>
    </app-page-header>
  `,
  styles: `
    :host {
      display: contents;
    }
    button {
      margin-inline-end: -12px;
    }
  `,
})
export class RatingHeaderComponent {
  /**
   * Passed on to the page header as it is, without translation here, unlike the button's label.
   */
  readonly heading = input.required<string>();
  readonly closed = output();

  constructor() {
    // Registers the icon that the template refers to as "close-outline". The button has no text,
    // so its label comes from `aria-label`.
    addIcons({ closeOutline });
  }
}
