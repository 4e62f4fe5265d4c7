import { readFileSync } from 'node:fs';
import { fullBleed, shape } from '../parts/pen.ts';
import { moments } from './moments.ts';

const typeface = '@fontsource-variable/plus-jakarta-sans/files/plus-jakarta-sans-latin-wght-normal.woff2';

/** The banners of the home pages: a scene, and on a green wave beside it what the campaign says. */
export const posters: Record<string, () => string> = {
  'poster-islands': () => poster('beach', ['The islands', 'are calling'], 'Bali, Lombok and beyond'),
  'poster-family': () => poster('family-trip', ['Bring the', 'whole family'], 'Fly with the Kinfolk Pack'),
  'poster-miles': () => poster('two-travellers', ['Your miles', 'go further'], 'Book with TrailMiles'),
  'poster-clouds': () =>
    poster('above-the-clouds', ['Check in from', 'your sofa'], 'Your pass, on your phone'),
};

function poster(scene: string, [first, second]: [string, string], line: string): string {
  // A picture may fetch nothing, so it carries its letters along.
  const font = readFileSync(new URL(import.meta.resolve(typeface))).toString('base64');
  return fullBleed(
    '0 0 720 360',
    `<style>@font-face{font-family:Poster;font-weight:200 800;src:url(data:font/woff2;base64,${font})}` +
      'text{font:750 42px Poster,sans-serif;letter-spacing:-1px;fill:#fff}</style>',
    moments[scene]!().replace('<svg ', '<svg x="260" width="460" height="360" '),
    shape('#9fdcb6', 'M0 0H318Q410 170 290 360H0z', 0.45),
    shape('#06301a', 'M0 0H296Q404 170 270 360H0z'),
    `<text x="36" y="148">${first}</text><text x="36" y="196">${second}</text>`,
    `<text x="36" y="238" style="font-size:22px;font-weight:550;letter-spacing:0;fill:#9fdcb6">${line}</text>`,
  );
}
