/*
 * Turns a membership into a PNG: the programme and tier choose an SVG face, the member's details
 * are written onto it, and the result is rasterised. Both programmes go through the same drawing
 * step, which takes its four texts in a fixed order.
 */
import { cards } from '../assets/pictures/cards.ts';
import { wordMark } from '../assets/pictures/brand.ts';
import { white } from '../assets/parts/paint.ts';
import { place } from '../assets/parts/pen.ts';
import { png } from '../assets/png.ts';
import type { MilesProgramme } from '../fares/miles.ts';
import type { Account } from './accounts.ts';

const width = 1026;

/** The drawings of the cards by TrailMiles tier. The lowest tier has the plain card. */
const faces: Record<string, string> = {
  LRL: 'card-trailmiles-laurel',
  ZNT: 'card-trailmiles-zenith',
  VGD: 'card-trailmiles-vanguard',
};

/** Draws the card that a member has of a programme, as a PNG. Undefined without a card. */
export async function cardPicture(
  { profile, trailMiles, halcyraMiles }: Account,
  programme: MilesProgramme,
): Promise<Uint8Array<ArrayBuffer> | undefined> {
  if (programme === 'trailMiles')
    return (
      trailMiles &&
      draw(faces[trailMiles.tierId] ?? 'card-trailmiles', [
        'TrailMiles',
        trailMiles.tierName,
        trailMiles.cardNumber,
        profile.fullName,
      ])
    );
  return (
    halcyraMiles &&
    draw('card-halcyramiles', ['HalcyraMiles', '', halcyraMiles.cardNumber, halcyraMiles.nameOnCard])
  );
}

function draw(face: string, [programme, tier, number, name]: [string, string, string, string]) {
  const text = (size: number, y: number, words: string) =>
    `<text x="24" y="${y}" font-size="${size}" fill="${white}" stroke="${white}" stroke-width="${size / 32}">${escape(words)}</text>`;
  // The texts go in right before the closing tag, so they are painted over the face. An empty tier
  // is dropped together with its dot. The number is split into groups of four: 1234567891 becomes
  // "1234 5678 91", and the lookahead avoids a blank at the end.
  const drawing = cards[face]!().replace(
    '</svg>',
    place(24, 40, 0.26, wordMark(white)) +
      text(11, 60, [programme, tier].filter(Boolean).join(' · ')) +
      text(20, 158, number.replace(/(\d{4})(?=\d)/g, '$1 ')) +
      text(12, 184, name) +
      '</svg>',
  );
  return png(drawing, width);
}

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' };
/**
 * One pass over the text, so the "&" of an inserted entity isn't escaped again.
 */
const escape = (words: string) => words.replace(/[&<>]/g, (sign) => entities[sign]!);
