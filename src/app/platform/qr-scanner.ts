import { inject, Injectable } from '@angular/core';
import type { NativeSettingsPlugin, PlatformOptions } from 'capacitor-native-settings';
import { Device } from './device';

/** Milliseconds between two pictures: few enough to feel immediate, and enough to spare a slow phone. */
const pauseBetweenLooks = 120;
/** Pictures are scaled down to this many pixels. A code that fills a third of one can still be read. */
const longestSide = 720;

/** The phone's camera as a reader of QR codes. */
@Injectable({ providedIn: 'root' })
export class QrScanner {
  readonly #settings = inject(Device).plugin<NativeSettingsPlugin>('NativeSettings');

  /** Asks for the camera, which runs from then on: until `destroy`. Fails where there is none. */
  async prepare(): Promise<MediaStream | 'denied'> {
    try {
      return await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
    } catch (error) {
      if (error instanceof DOMException && error.name === 'NotAllowedError') return 'denied';
      throw error;
    }
  }

  /** The first text that shows in the camera's picture; undefined once `stop` is signalled. */
  async scan(preview: HTMLVideoElement, stop: AbortSignal): Promise<string | undefined> {
    const { decodeQR } = await import('qr/decode.js');
    const canvas = document.createElement('canvas');
    while (!stop.aborted) {
      const picture = still(preview, canvas);
      try {
        if (picture) return decodeQR(picture);
      } catch {
        // The decoder throws if the picture contains no code.
      }
      await new Promise((resolve) => setTimeout(resolve, pauseBetweenLooks));
    }
    return undefined;
  }

  destroy(camera: MediaStream): void {
    for (const track of camera.getTracks()) track.stop();
  }

  /** Opens the system's settings for the app, where a refused permission can still be given. */
  async openSettings(): Promise<void> {
    await this.#settings?.open({ optionAndroid: 'application_details', optionIOS: 'app' } as PlatformOptions);
  }
}

/** Undefined until the camera has sent its first picture. */
function still(video: HTMLVideoElement, canvas: HTMLCanvasElement): ImageData | undefined {
  const { videoWidth, videoHeight } = video;
  if (!videoWidth) return undefined;
  const scale = Math.min(1, longestSide / Math.max(videoWidth, videoHeight));
  canvas.width = Math.round(videoWidth * scale);
  canvas.height = Math.round(videoHeight * scale);
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  context.drawImage(video, 0, 0, canvas.width, canvas.height);
  return context.getImageData(0, 0, canvas.width, canvas.height);
}
