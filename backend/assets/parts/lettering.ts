import { readFileSync } from 'node:fs';

/** The module of the airline's font. */
export const typeface =
  '@fontsource-variable/plus-jakarta-sans/files/plus-jakarta-sans-latin-wght-normal.woff2';

/** Styles for white text in the airline's font, which is embedded because a picture can't load one. */
export function lettering(weight: number): string {
  const font = readFileSync(new URL(import.meta.resolve(typeface))).toString('base64');
  return (
    `<style>@font-face{font-family:Ours;font-weight:200 800;src:url(data:font/woff2;base64,${font})}` +
    `text{font-family:Ours,sans-serif;font-weight:${weight};fill:#fff}</style>`
  );
}
