import { lettering } from '../parts/lettering.ts';
import { deepGreen } from '../parts/paint.ts';
import { fullBleed, shape } from '../parts/pen.ts';
import { moments } from './moments.ts';

/** A strip of 600 by 160: a few words on green, and a scene beside them. */
function banner(scene: string, headline: string, offer: string): string {
  return fullBleed(
    '0 0 600 160',
    scene.replace('<svg ', '<svg x="340" width="260" height="160" '),
    shape(deepGreen, 'M0 0H400Q350 70 360 160H0z'),
    lettering(700),
    `<text x="28" y="74" font-size="30" letter-spacing="-.5">${headline}</text>`,
    `<text x="28" y="108" font-size="21" style="font-weight:500" opacity=".85">${offer}</text>`,
  );
}

/** What the airline's partners show on boarding passes. */
export const partners: Record<string, () => string> = {
  'pass-partner': () => banner(moments['beach']!(), 'Stay a little longer', 'Hotels for Skyvale guests'),
  'pass-partner-bks': () => banner(moments['her-journey']!(), 'See you, Bengkulu', 'Gifts to take along'),
};
