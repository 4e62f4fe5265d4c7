import { amber, white } from '../parts/paint.ts';
import { disc, dots, fullBleed, line, place, shape } from '../parts/pen.ts';
import { runner } from '../parts/people.ts';

/** The front of a loyalty card, plain on the left, where the member's name and miles go. */
function card(from: string, to: string, ...drawing: string[]): string {
  return fullBleed(
    '0 0 342 216',
    `<linearGradient id="card" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`,
    shape('url(#card)', 'M0 0H342V216H0z'),
    ...drawing,
  );
}

const trail = 'M150 204C190 186 226 194 236 174S208 158 226 142S262 134 258 116S244 100 262 84';

/** A trail up a mountain for TrailMiles. Each tier has its flag at another point of the trail. */
function trailMiles(from: string, to: string, flagX: number, flagY: number): () => string {
  return () =>
    card(
      from,
      to,
      disc(white, 292, 52, 20, 0.16),
      disc(white, 292, 52, 34, 0.07),
      shape(white, 'M110 216Q200 170 262 74L274 90L284 82Q306 126 342 146V216z', 0.1),
      shape('#000', 'M262 74L274 90L284 82Q306 126 342 146V216H282Q296 180 270 150Q282 116 262 74z', 0.12),
      shape(white, 'M0 216V196Q90 168 180 196T342 186V216z', 0.1),
      dots(white, 2, 6, trail, 0.7),
      place(flagX, flagY, 1, line(white, 2, 'M0 0V-22'), shape('#ffd27a', 'M1 -23L16 -18L1 -12z')),
    );
}

export const cards: Record<string, () => string> = {
  'card-trailmiles': trailMiles('#008638', '#04522a', 172, 196),
  'card-trailmiles-laurel': trailMiles('#0b7d4a', '#06301a', 222, 146),
  'card-trailmiles-vanguard': trailMiles('#0f5f48', '#06281e', 258, 116),
  'card-trailmiles-zenith': trailMiles('#0c4230', '#03140d', 262, 82),
  'card-halcyramiles': () =>
    card(
      '#0f6b78',
      '#06303c',
      disc(white, 262, 84, 26, 0.14),
      disc(white, 262, 84, 44, 0.07),
      shape(white, 'M0 168Q57 146 114 166T228 162T342 158V216H0z', 0.08),
      shape(white, 'M0 186Q57 166 114 184T228 182T342 176V216H0z', 0.08),
      shape('#000', 'M0 204Q57 186 114 202T228 200T342 196V216H0z', 0.14),
      place(262, 96, 1, kingfisher),
    ),
  'card-valesport': () =>
    card(
      '#00712f',
      '#04331c',
      disc(white, 268, 62, 30, 0.12),
      disc(white, 268, 62, 50, 0.06),
      // The lanes of a running track, in its bend.
      line(white, 2, 'M120 216Q300 204 342 120M170 216Q316 208 342 152M222 216Q322 212 342 184', 0.3),
      place(262, 160, 1.15, runner(amber, '#03140d')),
    ),
};

/** The bird that gives HalcyraMiles its name, on its way over the sea. */
const kingfisher =
  shape('#8fd6d2', 'M-34 -44Q-4 -34 6 -8L-10 2Q-34 -12 -34 -44z') +
  shape(amber, 'M-30 14Q-10 -8 12 -8Q26 -6 28 0Q14 12 -8 12z') +
  shape('#dff3f1', 'M-30 14L-50 18L-32 6Q-8 -14 14 -12Q28 -12 32 -4L56 2L32 3Q24 -2 12 -2Q-8 -2 -30 14z') +
  shape('#c2e9e6', 'M2 -8Q4 -42 34 -56Q36 -24 14 -4z') +
  disc('#06303c', 23, -6, 2);
