/*
 * Draws the airline's jet as SVG text and sets it in a sky, as a picture looked up by name. The
 * jet is put together once, when the module loads, from flat shapes painted back to front, with
 * its logo and lettering taken from the brand drawings. The sky around it is added each time the
 * picture's function is called.
 */
import { green, white } from '../parts/paint.ts';
import { cut, dashes, fullBleed, line, place, round, shape } from '../parts/pen.ts';
import { valley, wordMark } from './brand.ts';

const [belly, wing, wingShade, glass] = ['#dcebe1', '#c4d8cb', '#9fb9a9', '#1d3b2b'];

/** A fin with the airline's logo, whose sun is at the given point. `outline` is the shape of the fin. */
function fin(x: number, y: number, outline: string): string {
  // The logo's sun sits at (256, 222), which at scale 0.3 is about (77, 67); taking that off lands
  // the sun on (x, y). The clip's id is fixed, so two fins of different outlines in one picture
  // would clash.
  return cut('fin', outline, place(x - 77, y - 67, 0.3, valley(60)));
}

/** A jet in flight to the right, its nose at (0, 0) and its body 60 thick. */
function jet(): string {
  // The nose is at 0 and the jet points right, so `tail` is negative and `tail + 60` lies 60
  // nearer the nose. The engine's other measures are multiples of its height, 26.
  const [tail, engine] = [-530, 26];
  // The belly and the green tail repeat parts of this outline number for number; change them
  // together, or their edges no longer meet the hull's.
  const hull = `M0 5C-4 -8 -22 -18 -40 -25Q-56 -30 -84 -30H${tail + 60}Q${tail + 20} -30 ${tail} -19Q${tail - 4} -14 ${tail + 6} -12Q${tail + 90} 14 ${tail + 190} 30H-78C-34 30 -4 20 0 5z`;
  const wingRoot = round(tail * 0.4);
  return (
    // The far wing and the fin stand behind the body.
    shape(
      wingShade,
      `M${wingRoot - 34} -22L${wingRoot - 116} -48L${wingRoot - 122} -62L${wingRoot - 134} -62L${wingRoot - 132} -44L${wingRoot - 84} -20z`,
    ) +
    fin(
      tail + 41,
      -80,
      `M${tail + 116} -28Q${tail + 94} -34 ${tail + 82} -54L${tail + 38} -118Q${tail + 32} -126 ${tail + 22} -126H${tail}L${tail + 26} -26z`,
    ) +
    shape(white, hull) +
    shape(
      belly,
      `M0 5C-40 12 -80 14 -120 14H${tail + 124}L${tail + 6} -12Q${tail + 90} 14 ${tail + 190} 30H-78C-34 30 -4 20 0 5z`,
    ) +
    shape(
      green,
      `M${tail + 20} -28L${tail + 60} -30H${tail + 132}Q${tail + 100} 4 ${tail + 74} 6Q${tail + 40} -2 ${tail + 6} -12Q${tail - 4} -14 ${tail} -19Q${tail + 12} -26 ${tail + 20} -28z`,
    ) +
    dashes(glass, 6, '4.5 6', `M-92 -6H${tail + 150}`, 0.75) +
    shape(glass, 'M-19 -14L-35 -22Q-44 -25 -52 -25L-50 -14Q-34 -12 -19 -14z') +
    line(wing, 1.6, `M-70 -14h10v26h-10zM${tail + 140} -14h10v26h-10z`) +
    place(-196, -13, 0.2, wordMark(green)) +
    // The near wing with its engine.
    shape(
      wingShade,
      `M${wingRoot + 26} 27h${-engine * 2.1}q-8 ${engine * 0.5} 0 ${engine}h${engine * 1.9}q${engine * 0.4} ${-engine * 0.5} ${engine * 0.2} ${-engine}z`,
    ) +
    shape(
      green,
      `M${wingRoot + 26} 27h${-engine * 0.5}q-6 ${engine * 0.5} 0 ${engine}h${engine * 0.3}q${engine * 0.4} ${-engine * 0.5} ${engine * 0.2} ${-engine}z`,
    ) +
    shape(
      wing,
      `M${wingRoot + 30} 14Q${wingRoot + 10} 10 ${wingRoot - 20} 12L${wingRoot - 168} 40L${wingRoot - 188} 14L${wingRoot - 198} 14L${wingRoot - 190} 48Q${wingRoot - 80} 40 ${wingRoot + 10} 22z`,
    ) +
    shape(wing, `M${tail + 78} -14L${tail - 8} -26L${tail - 18} -18L${tail + 34} -6z`)
  );
}

export const airliner = jet();

/**
 * At scale 0.94 with the nose at 566, the hull ends near 566 - 530 * 0.94 = 68, inside the view's
 * width of 640.
 */
export const aircraft: Record<string, () => string> = {
  'aircraft-a320': () =>
    fullBleed(
      '0 0 640 400',
      '<linearGradient id="air" x2="0" y2="1"><stop stop-color="#b5e0ea"/><stop offset="1" stop-color="#f0f9f3"/></linearGradient>',
      shape('url(#air)', 'M0 0H640V400H0z'),
      line(
        white,
        12,
        'M40 142h120m-70 16h100M470 270h110m-60 16h100M60 290h60M420 60h90m-50 16h90M120 356h130m-60 16h90',
        0.8,
      ),
      place(566, 222, 0.94, airliner),
    ),
};
