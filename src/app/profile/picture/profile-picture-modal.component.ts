/*
 * Shows one picture and offers two ways to replace it: `edit`, which may end in the page's file
 * chooser, and `done`, which uploads what was cropped. The work is left to a `ProfilePictureStore`
 * that the component provides for itself, so the store and its object URL last as long as this
 * sheet.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ImageCropperComponent } from 'ngx-image-cropper';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { injectSheets } from '../../core/overlays/sheets';
import { HeaderComponent } from '../../shared/header/header.component';
import { PictureComponent } from '../../shared/picture.component';
import { FullPictureComponent } from './full-picture.component';
import { ProfilePictureStore } from './profile-picture.store';

const defaultAvatar = '/pictures/avatar.svg';

/** Shows the member's picture and replaces it. Open it with `injectPictureSheet()`. */
@Component({
  selector: 'app-profile-picture-modal',
  imports: [HeaderComponent, ImageCropperComponent, IonButton, IonContent, PictureComponent, TranslatePipe],
  templateUrl: './profile-picture-modal.component.html',
  styleUrl: './profile-picture-modal.component.css',
  providers: [ProfilePictureStore],
})
export class ProfilePictureModalComponent {
  readonly #sheets = injectSheets();
  protected readonly sheet = inject(OpenSheet);
  protected readonly store = inject(ProfilePictureStore);

  readonly userName = input.required<string>();
  /** Empty for a member without one. */
  readonly imgProfilePict = input('');
  /** Called at once, since a tap outside or the phone's back button closes the sheet without an answer. */
  readonly onUpload = input.required<() => void>();

  /**
   * The latest upload wins over the picture the sheet was opened with. `||` is needed, since both
   * are empty strings when there is none.
   */
  protected readonly picture = computed(
    () => this.store.uploaded() || this.imgProfilePict() || defaultAvatar,
  );

  protected enlarge(): void {
    void this.#sheets.open(FullPictureComponent, { picture: this.picture() }, { cssClass: 'whole' });
  }

  /**
   * With the file chooser, `edit` resolves to false, as the file arrives later. That upload is
   * reported by `done`.
   */
  protected async edit(chooser: HTMLInputElement): Promise<void> {
    const member = { userName: this.userName(), imgProfilePict: this.picture() };
    if (await this.store.edit(member, () => chooser.click())) this.onUpload()();
  }

  /**
   * Shares the store's `OneAtATime` with `edit`, so a second tap during an upload sends nothing
   * more.
   */
  protected async done(): Promise<void> {
    if (await this.store.uploadCrop(this.userName())) this.onUpload()();
  }
}
