import type { ProfilePictureAnswer } from 'contract/account';

export const png = 'image/png';

/** The airline's code for a member who has no picture. */
const noPicture = 90001;

/** The address of a member's picture; empty for a member without one. */
export function pictureOf({ code, img }: ProfilePictureAnswer): string {
  return code === noPicture ? '' : `data:image/png;base64,${img}`;
}

/** The airline takes every picture under this type, the camera's JPEG too. */
export function uploadForm(picture: Blob, userName: string, now: Date): FormData {
  const form = new FormData();
  form.append('Image', new Blob([picture], { type: png }), `${userName}${now.getMilliseconds()}.png`);
  return form;
}

/** Newer Androids offer their gallery through the page's own file chooser. "8.1" is newer. */
export function galleryIsFileChooser(system: string, version: string): boolean {
  return system === 'android' && parseFloat(version) > 8;
}

export function blobOf(dataUrl: string): Blob {
  const bytes = atob(dataUrl.slice(dataUrl.indexOf(',') + 1));
  return new Blob([Uint8Array.from(bytes, (byte) => byte.charCodeAt(0))], { type: png });
}
