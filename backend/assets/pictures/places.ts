/*
 * Draws interiors with a view or an aircraft in them. The cabin and the hangar are written out,
 * while the lounge views share `lounge`, which varies only the light and the cloth of the chairs.
 * `lounge` is called as the module loads but merely returns a function, so the drawing waits for a
 * caller. Fills such as url(#sky) name gradients by id, which the surrounding scene has to define.
 */
import { windows } from '../parts/cabin.ts';
import { hills, type Light, scene } from '../parts/canvas.ts';
import { dawn, dusk, forest, savanna, sea, sunset } from '../parts/lights.ts';
import { clouds, leaves, sun, treetops } from '../parts/nature.ts';
import { amber, coral, green, white } from '../parts/paint.ts';
import { line, place, shape } from '../parts/pen.ts';
import { airliner } from './aircraft.ts';

/** A cabin, the views from lounges, and a hangar. */
export const places: Record<string, () => string> = {
  // The wall covers the scene's own sky, so the view paints the sky again. It is one drawing
  // across the full width for all three windows; the wing comes in from the right and ends at 306,
  // by the middle window at 300.
  cabin: () =>
    scene(dawn, ({ sun: light, glow, haze, mid, near }) => [
      shape('#f4f0e6', 'M0 0H600V400H0z'),
      windows(
        [110, 300, 490],
        206,
        1.34,
        shape('url(#sky)', 'M0 60H600V320H0z'),
        sun(light, 300, 210, 30),
        treetops(glow, -20, 280, 660, 70),
        treetops(white, -40, 316, 660, 60),
        // The wing with its tip.
        shape(mid, 'M600 330V282L330 244L318 206L306 206L310 250z'),
        shape(near, 'M318 206L306 206L308 228L325 232z'),
      ),
      shape(haze, 'M0 344H600V350H0z', 0.5),
    ]),
  'lounge-view-at-dusk': lounge(dusk, '#3b5a9a'),
  'lounge-view-at-sea': lounge(sea, '#0f6b78'),
  'lounge-view-at-sunset': lounge(sunset, '#b4462b'),
  'lounge-view-in-green': lounge(forest, green),
  // The dark inner arch, drawn 30 inside the outer one at the sides, leaves a band of wall and
  // roof. The floor starts at 298 and so covers the feet of all that ends at 300; the cones come
  // last, to stand on it.
  hangar: () =>
    scene(savanna, ({ sun: light, glow, far, mid, ground }) => [
      sun(light, 470, 130, 24),
      hills('haze', '0,240 300,230 600,240'),
      shape(mid, 'M40 300V190Q300 60 560 190V300z'),
      shape(ground, 'M70 300V202Q300 92 530 202V300z'),
      line(far, 2, 'M70 222H530M110 180V300M200 146V300M300 134V300M400 146V300M490 180V300', 0.3),
      shape(glow, 'M180 150L120 300H240zM420 150L360 300H480z', 0.14),
      place(452, 256, 0.58, airliner),
      // Steps at the door, and cones round the work.
      shape(amber, 'M420 300V262H440V300zM440 270H452V300H440zM452 280H464V300H452z'),
      shape('url(#ground)', 'M0 298H600V400H0z'),
      ...[130, 200, 400, 474].map((x) => place(x, 326, 1, cone)),
    ]),
};

/**
 * Works from the outside in: view and aircraft first, then the bars of the glass, then the floor,
 * which starts at 304 and hides the ends of the bars at 310. The sizes 1.5 and -1.5 make the
 * chairs face each other.
 */
function lounge(hour: Light, cloth: string): () => string {
  return () =>
    scene(hour, ({ sun: light, glow, haze, mid, near, ground }) => [
      sun(light, 420, 190, 34),
      clouds(haze, 90, 140, 470, 150),
      hills('haze', '0,236 160,228 320,240 600,230'),
      shape('url(#far)', 'M0 250H600V320H0z'),
      place(440, 258, 0.56, airliner),
      // The glass front, the floor, two armchairs and a lamp between them.
      line(ground, 5, 'M100 0V310M300 0V310M500 0V310M0 96H600'),
      shape('url(#ground)', 'M0 304H600V400H0z'),
      place(180, 352, 1.5, armchair(cloth, ground)),
      place(430, 352, -1.5, armchair(cloth, ground)),
      shape(near, 'M274 332H336V338H274zM302 338H308V362H302z'),
      shape(white, 'M290 332V322H302V332z'),
      line(ground, 3, 'M540 372V220'),
      shape(glow, 'M518 222L528 190H552L562 222z'),
      shape(glow, 'M518 222H562L600 372H480z', 0.1),
      place(56, 372, 1.2, leaves(mid)),
    ]);
}

/** An armchair seen from its side, facing right, 56 high. */
function armchair(cloth: string, dark: string): string {
  // The legs go first, so that the cloth covers their joints at -6. The seat is the dark colour at
  // 0.35, which deepens whatever cloth is given.
  return (
    line(dark, 3, 'M-20 -6V4M22 -6V4') +
    shape(cloth, 'M-34 -52Q-30 -60 -20 -56L-10 -26H26Q32 -26 32 -18V-6H-24Q-30 -8 -30 -14z') +
    shape(dark, 'M-14 -38H14Q20 -38 20 -32V-26H-10z', 0.35)
  );
}

/**
 * The white band widens from 6 to 8 either side, to follow the cone's slope.
 */
const cone = shape(coral, 'M-4 -26H4L10 -2H-10zM-14 -3H14V1H-14z') + shape(white, 'M-6 -17H6L8 -10H-8z');
