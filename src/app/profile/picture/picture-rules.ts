import type { ProfilePictureAnswer } from 'contract/account';

export const png = 'image/png';

/** The airline's code for a member who has no picture. */
const noPicture = 90001;

/** The address of a member's picture; empty for a member without one. */
export function pictureOf({ code, img }: ProfilePictureAnswer): string {
  return code === noPicture ? '' : `data:image/png;base64,${img}`;
}

/** Builds the upload. The airline expects this type for every picture, even for the camera's JPEG. */
export function uploadForm(picture: Blob, userName: string, now: Date): FormData {
  const form = new FormData();
  form.append('Image', new Blob([picture], { type: png }), `${userName}${now.getMilliseconds()}.png`);
  return form;
}

/** Whether the gallery is reached through the page's file chooser, as on Android above version 8.0. */
export function galleryIsFileChooser(system: string, version: string): boolean {
  return system === 'android' && parseFloat(version) > 8;
}

export function blobOf(dataUrl: string): Blob {
  const bytes = atob(dataUrl.slice(dataUrl.indexOf(',') + 1));
  return new Blob([Uint8Array.from(bytes, (byte) => byte.charCodeAt(0))], { type: png });
}
