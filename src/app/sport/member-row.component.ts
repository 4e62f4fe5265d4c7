/*
 * Shows the signed-in member in a row. Name and e-mail address come from the session, while the
 * picture's path is handed in by the parent.
 */
import { Component, inject, input } from '@angular/core';
import { CredentialsService } from '../core/session/credentials.service';
import { PictureComponent } from '../shared/picture.component';

/** Who is signed in: picture, name and e-mail address. */
@Component({
  selector: 'app-member-row',
  imports: [PictureComponent],
  template: `
    <app-picture [path]="picture()" alt="" [width]="56" [height]="56" cover eager />
    <div class="grow">
      <b translate="no">{{ currentUsers?.full_name }}</b>
      <p class="s" translate="no">{{ currentUsers?.email }}</p>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--s3);
      overflow-wrap: anywhere;
    }
    :host > app-picture {
      flex: none;
      width: 56px;
      overflow: hidden;
      border-radius: 50%;
      background: var(--green-50);
    }
    b {
      font-size: var(--t-l);
    }
  `,
})
export class MemberRowComponent {
  readonly #credentials = inject(CredentialsService);

  readonly picture = input.required<string>();

  /**
   * A getter, so each render reads the credentials afresh instead of keeping a copy from creation.
   * Without credentials both texts are empty and the picture still shows.
   */
  protected get currentUsers() {
    return this.#credentials.guestFirstCredentials;
  }
}
