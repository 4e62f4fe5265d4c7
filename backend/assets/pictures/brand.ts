/*
 * Holds the brand's two drawings, the name as one path and the logo as a square scene. Both return
 * bare SVG elements without an `<svg>` around them, so callers place, scale and clip them within a
 * picture of their own.
 */
import { white } from '../parts/paint.ts';
import { disc, shape } from '../parts/pen.ts';

/**
 * Heights are negative because y grows downwards in SVG: the stems run from 0 to -54 and the dots
 * on the i's reach -74.
 */
const letters =
  'M6 0V-54H19V-44L18 -46Q20 -51 24 -53Q29 -56 34 -56Q40 -56 45 -53Q50 -50 52 -46Q55 -41 55 -35V0H41V-32Q41 -35 40 -38Q38 -40 36 -42Q33 -43 30 -43Q27 -43 25 -42Q22 -40 21 -38Q20 -35 20 -32V0ZM80 1Q74 1 70 -1Q66 -3 63 -6Q61 -10 61 -15Q61 -19 63 -23Q65 -26 70 -29Q74 -31 80 -32L98 -35V-24L83 -22Q79 -21 78 -19Q76 -18 76 -15Q76 -12 78 -11Q80 -9 83 -9Q87 -9 90 -11Q93 -13 94 -16Q96 -18 96 -22V-36Q96 -39 93 -42Q91 -44 86 -44Q82 -44 79 -42Q76 -39 75 -36L63 -41Q65 -46 68 -49Q72 -52 77 -54Q81 -56 87 -56Q94 -56 99 -53Q104 -51 107 -46Q110 -42 110 -36V0H97V-9L100 -9Q98 -6 95 -4Q92 -1 88 0Q85 1 80 1ZM136 0 115 -54H130L145 -12H140L155 -54H170L149 0ZM175 0V-54H189V0ZM175 -60V-74H189V-60ZM199 0V-54H212V-42L211 -44Q213 -50 217 -53Q221 -55 226 -55H230V-43H225Q219 -43 216 -39Q213 -36 213 -30V0ZM251 1Q246 1 241 -1Q237 -3 235 -6Q232 -10 232 -15Q232 -19 234 -23Q236 -26 241 -29Q245 -31 251 -32L269 -35V-24L254 -22Q251 -21 249 -19Q247 -18 247 -15Q247 -12 249 -11Q251 -9 254 -9Q258 -9 261 -11Q264 -13 265 -16Q267 -18 267 -22V-36Q267 -39 265 -42Q262 -44 258 -44Q253 -44 250 -42Q247 -39 246 -36L234 -41Q236 -46 239 -49Q243 -52 248 -54Q253 -56 258 -56Q265 -56 270 -53Q275 -51 278 -46Q281 -42 281 -36V0H268V-9L271 -9Q269 -6 266 -4Q263 -1 259 0Q256 1 251 1Z';

/** "navira" as the app writes it, 285 wide; its letters stand on the height 0 and reach up to 75. */
export function wordMark(colour: string): string {
  return shape(colour, letters);
}

/** The airline's logo, the sun over a green valley: 512 by 512, for callers to clip to a shape. */
export function valley(sun = 78): string {
  // The hills are painted after the sun, so a radius above about 105 would slip behind the left
  // one; `sun` changes the size but not the centre. The gradient's id is fixed, so no other
  // element in the same picture may be called "valley".
  return (
    '<linearGradient id="valley" x2="0" y2="1"><stop stop-color="#04522a"/>' +
    '<stop offset=".75" stop-color="#008638"/></linearGradient>' +
    shape('url(#valley)', 'M0 0H512V512H0z') +
    disc(white, 256, 222, sun) +
    shape('#27a25b', 'M0 214Q170 250 300 420L340 512H0z') +
    shape('#9fdcb6', 'M512 170Q420 330 230 420Q120 470 0 480V512H512z')
  );
}
