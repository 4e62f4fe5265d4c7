import { inject, Injectable } from '@angular/core';
import type { CameraPlugin, MediaResult } from '@capacitor/camera';
import { Device } from './device';

export type PhotoSource = 'camera' | 'gallery';
/** A picture that is stored on the phone. */
export type Photo = Pick<MediaResult, 'uri' | 'webPath'>;

// Values of the plugin's enums. Importing those would bring the plugin's code into the app.
const jpeg = 0;
const photosOnly = 0;
/** Of 100. The airline wants small pictures, and the screen for cropping takes no quality of its own. */
const quality = 50;
const cropCancelled = 'OS-PLUG-CAMR-0013';
const noPath = 'OS-PLUG-CAMR-0021';

const codeOf = (failure: unknown) => (failure as { code?: string } | undefined)?.code;

/** The phone's camera, its photo library and its own screen for cropping. Phones only. */
@Injectable({ providedIn: 'root' })
export class Camera {
  readonly #plugin = inject(Device).plugin<CameraPlugin>('Camera');

  /** Also fails if the traveller cancels. A picture whose file the phone can't find comes without `uri`. */
  async getPicture(source: PhotoSource): Promise<Photo | undefined> {
    try {
      if (source === 'camera') return await this.#plugin?.takePhoto({ quality, encodingType: jpeg });
      return (await this.#plugin?.chooseFromGallery({ quality, mediaType: photosOnly }))?.results[0];
    } catch (failure) {
      if (codeOf(failure) === noPath) return {};
      throw failure;
    }
  }

  /** Resolves to undefined if the traveller cancels. */
  async crop(uri: string): Promise<Photo | undefined> {
    try {
      return await this.#plugin?.editURIPhoto({ uri });
    } catch (failure) {
      if (codeOf(failure) === cropCancelled) return undefined;
      throw failure;
    }
  }

  /** The container serves the phone's files to the page. */
  async read({ webPath }: Photo): Promise<ArrayBuffer> {
    const file = webPath ? await fetch(webPath) : undefined;
    if (!file?.ok) throw new Error('The picture could not be read');
    return file.arrayBuffer();
  }
}
