// Written by scripts/configure.ts.
import type { GalleryEntry } from './gallery-entry';

/**
 * Each key serves as the entry's path and title, and its module loads only on demand.
 */
export const entries: Record<string, () => Promise<GalleryEntry>> = {
  'building-blocks': () => import('./../../shared/gallery/building-blocks.gallery'),
};
