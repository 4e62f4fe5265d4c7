import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { AccountService } from '../../api/account.service';
import { clock } from '../../core/dates/clock';
import { errorBody } from '../../core/http/api-error-body';
import { Logger } from '../../core/log/logger';
import { OneAtATime } from '../../core/one-at-a-time';
import { somethingBad } from '../../core/overlays/messages';
import { injectSheets } from '../../core/overlays/sheets';
import { injectUnderCover } from '../../core/overlays/under-cover';
import { Camera, type PhotoSource } from '../../platform/camera';
import { Device } from '../../platform/device';
import { AlertComponent } from '../../shared/sheets/alert.component';
import { blobOf, galleryIsFileChooser, uploadForm } from './picture-rules';

const log = new Logger('ProfilePicture');

const badContent = 'Image content error, please choose another image';

interface Member {
  userName: string;
  imgProfilePict: string;
}

/** The ways to a new picture: a file that is cropped in the page, or the phone's camera, gallery and crop. */
@Injectable()
export class ProfilePictureStore {
  readonly #account = inject(AccountService);
  readonly #alerts = inject(AlertComponent);
  readonly #camera = inject(Camera);
  readonly #device = inject(Device);
  readonly #sheets = injectSheets();
  readonly #underCover = injectUnderCover();
  readonly #changing = new OneAtATime();
  readonly #file = signal<File | undefined>(undefined);
  readonly #uploaded = signal('');

  /** The file in the page's cropper, while that is open. */
  readonly file = this.#file.asReadonly();
  /** The cropped picture. */
  readonly imgBase64 = signal('');
  /** An object URL of the last uploaded picture. */
  readonly uploaded = this.#uploaded.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#show(''));
  }

  /** Resolves to whether a picture was uploaded. A chosen file only follows later, through `startCrop`. */
  async edit(member: Member, openFileChooser: () => void): Promise<boolean | undefined> {
    return this.#changing.run(async () => {
      const source = this.#device.isPhone ? await this.#askSource(member) : 'file';
      if (source === 'file') openFileChooser();
      const picture = source && source !== 'file' ? await this.#fromPhone(source) : undefined;
      return !!picture && this.#upload(picture, member.userName);
    });
  }

  startCrop(file: File | undefined): void {
    this.imgBase64.set('');
    this.#file.set(file);
  }

  endCrop(): void {
    this.startCrop(undefined);
  }

  /** For a file that isn't a picture, and so can't be cropped. */
  refuseFile(): void {
    this.endCrop();
    this.#alert(badContent);
  }

  /** Resolves to whether the picture was uploaded. If not, the cropper stays open for another try. */
  uploadCrop(userName: string): Promise<boolean | undefined> {
    return this.#changing.run(() => this.#upload(blobOf(this.imgBase64()), userName));
  }

  async #askSource({ userName, imgProfilePict }: Member): Promise<PhotoSource | 'file' | undefined> {
    const source = await this.#sheets.ask<PhotoSource>(
      import('../../shared/sheets/custom-action-sheet-modal.component').then(
        (m) => m.CustomActionSheetModalComponent,
      ),
      { userName, imgProfilePict },
      { cssClass: 'fitted' },
    );
    if (source !== 'gallery') return source;
    return galleryIsFileChooser(this.#device.system, await this.#device.systemVersion()) ? 'file' : source;
  }

  async #fromPhone(source: PhotoSource): Promise<Blob | void> {
    const photo = await this.#camera.getPicture(source).catch((failure) => log.debug('No picture', failure));
    if (!photo) return;
    if (!photo.uri) return this.#alert(badContent);
    const cropped = await this.#camera.crop(photo.uri).catch(() => this.#alert('Error occurred on cropping'));
    if (!cropped) return;
    return this.#camera.read(cropped).then(
      (bytes) => new Blob([bytes]),
      () => this.#alert('Error read buffer'),
    );
  }

  async #upload(picture: Blob, userName: string): Promise<boolean> {
    const form = uploadForm(picture, userName, clock.now());
    try {
      await this.#underCover(this.#account.updateProfilePict(form), 'Please wait...');
    } catch (failure) {
      const { error } = errorBody(failure);
      this.#alert((typeof error === 'string' && error) || somethingBad);
      return false;
    }
    this.#show(URL.createObjectURL(picture));
    this.endCrop();
    return true;
  }

  /** Revokes the earlier URL, since the browser keeps its picture in memory until then. */
  #show(address: string): void {
    if (this.#uploaded()) URL.revokeObjectURL(this.#uploaded());
    this.#uploaded.set(address);
  }

  #alert(message: string): void {
    void this.#alerts.presentSimpleAlert('OK', 'Oops!', message);
  }
}
