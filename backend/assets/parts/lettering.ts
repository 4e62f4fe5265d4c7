import { readFileSync } from 'node:fs';

/** The airline's own type, by the name of its module. */
export const typeface =
  '@fontsource-variable/plus-jakarta-sans/files/plus-jakarta-sans-latin-wght-normal.woff2';

/** White words in the airline's own type. A picture may fetch nothing, so it carries its letters along. */
export function lettering(weight: number): string {
  const font = readFileSync(new URL(import.meta.resolve(typeface))).toString('base64');
  return (
    `<style>@font-face{font-family:Ours;font-weight:200 800;src:url(data:font/woff2;base64,${font})}` +
    `text{font-family:Ours,sans-serif;font-weight:${weight};fill:#fff}</style>`
  );
}
