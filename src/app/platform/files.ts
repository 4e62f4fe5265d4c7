import { inject, Injectable } from '@angular/core';
import type { Directory, FilesystemPlugin } from '@capacitor/filesystem';
import { Device } from './device';

/** The plugin's `Directory.Documents`. Importing the enum would bring the plugin's code into the app. */
const documents = 'DOCUMENTS' as Directory;

/** Keeps files for the traveller, outside the app. */
@Injectable({ providedIn: 'root' })
export class Files {
  readonly #plugin = inject(Device).plugin<FilesystemPlugin>('Filesystem');

  /**
   * Resolves to true once the file is in the folder "Download" of the phone's documents, where it replaces
   * one of the same name. In a browser it starts a download whose result can't be known, and resolves to
   * false at once.
   */
  async save(file: Blob, name: string): Promise<boolean> {
    if (!this.#plugin) {
      download(file, name);
      return false;
    }
    const path = `Download/${name.replace(/[/\\]/g, '-')}`;
    await this.#plugin.writeFile({ path, data: await inBase64(file), directory: documents, recursive: true });
    return true;
  }
}

function download(file: Blob, name: string): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = name;
  link.click();
  // Browsers begin to read only after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

/** The plugin takes no binary data. */
function inBase64(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve((reader.result as string).replace(/^.*,/, ''));
    reader.onerror = () => reject(reader.error ?? new Error('The file could not be read'));
    reader.readAsDataURL(file);
  });
}
