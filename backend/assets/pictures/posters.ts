/*
 * Sets a slogan beside a scene made elsewhere. Each entry calls for its scene only when the poster
 * itself is drawn.
 */
import { shipped } from '../files.ts';
import { lettering } from '../parts/lettering.ts';
import { fullBleed, shape } from '../parts/pen.ts';
import { moments } from './moments.ts';

/** The banners of the home pages: a scene, and beside it the campaign's slogan on a green wave. */
export const posters: Record<string, () => string> = {
  'poster-islands': () =>
    poster(shipped['beach']!(), ['The islands', 'are calling'], 'Bali, Lombok and beyond'),
  'poster-family': () =>
    poster(moments['family-trip']!(), ['Bring the', 'whole family'], 'Fly with the Kinfolk Pack'),
  'poster-miles': () =>
    poster(shipped['two-travellers']!(), ['Your miles', 'go further'], 'Book with TrailMiles'),
  'poster-clouds': () =>
    poster(shipped['above-the-clouds']!(), ['Check in from', 'your sofa'], 'Your pass, on your phone'),
};

/**
 * Only the first `<svg ` is replaced, which turns the whole scene into a nested picture from 260
 * to the right edge at 720. The waves must come after it: the dark one is 296 wide at the top and
 * 270 at the foot, so it hides the scene's left edge. The texts enter the markup as they are.
 */
function poster(scene: string, [first, second]: [string, string], line: string): string {
  return fullBleed(
    '0 0 720 360',
    lettering(750),
    scene.replace('<svg ', '<svg x="260" width="460" height="360" '),
    shape('#9fdcb6', 'M0 0H318Q410 170 290 360H0z', 0.45),
    shape('#06301a', 'M0 0H296Q404 170 270 360H0z'),
    '<g font-size="42" letter-spacing="-1">',
    `<text x="36" y="148">${first}</text><text x="36" y="196">${second}</text></g>`,
    `<text x="36" y="238" font-size="22" style="font-weight:550;fill:#9fdcb6">${line}</text>`,
  );
}
