/*
 * Paints the inside of an aircraft cabin for each travel class, as an SVG built from strings of
 * markup. An entry of the table picks a light and hands scene a callback, which draws the cabin
 * side first and then the seats and table in front of it. Order is depth: a later piece covers an
 * earlier one. The entries are functions, so a picture is drawn when its entry is called and not
 * when the module loads.
 */
import { windows } from '../parts/cabin.ts';
import { hills, scene } from '../parts/canvas.ts';
import { dawn, dusk, sea } from '../parts/lights.ts';
import { sun } from '../parts/nature.ts';
import { amber, deepGreen, green, paleGreen, white } from '../parts/paint.ts';
import { line, place, shape } from '../parts/pen.ts';

/** A seat seen from its side, facing left, 170 high. */
function cabinSeat(cloth: string, light: string, dark: string): string {
  // The feet stand at height 0 and the rest has negative y, so place can set the seat on the floor
  // by one point. At 340 with size 1.05 the top, 168 up, comes to about 164. The light headrest
  // has to follow the cloth, whose outline it shares at the top.
  return (
    shape(dark, 'M-30 -18H40L48 0H34L28 -10H-14L-20 0H-34z') +
    shape(
      cloth,
      'M26 -60L52 -150Q58 -168 74 -164Q90 -158 86 -140L62 -36Q58 -18 42 -18H-40Q-54 -18 -54 -34Q-54 -48 -40 -50z',
    ) +
    shape(light, 'M52 -150Q58 -168 74 -164Q90 -158 86 -140L82 -122L46 -130z') +
    line(dark, 8, 'M-26 -78H34L40 -60') +
    line(light, 3, 'M-40 -36H30', 0.5)
  );
}

/** The side of a cabin with a view through its windows. */
function side(wall: string, floor: string, trim: string, at: readonly number[], ...view: string[]): string {
  // The sky goes in before the view, so sun and hills show in front of it. The fill url(#sky) is
  // not defined here, so the result has to end up in a picture that has a gradient of that id; the
  // three callers use it inside scene. The floor starts at 330, which puts seats placed at 340 or
  // 342 on it.
  return (
    shape(wall, 'M0 0H600V400H0z') +
    windows(at, 170, 1, shape('url(#sky)', 'M0 60H600V300H0z'), ...view) +
    shape(trim, 'M0 290H600V298H0z') +
    shape(floor, 'M0 330H600V400H0z')
  );
}

/** What a seat in each class looks like. */
export const cabins: Record<string, () => string> = {
  'class-economy': () =>
    scene(sea, ({ sun: light }) => [
      side(
        '#eef6f0',
        deepGreen,
        '#cfe3d6',
        [90, 230, 370, 510],
        sun(light, 210, 160, 22),
        hills('haze', '0,220 200,206 400,224 600,210'),
      ),
      ...[150, 320, 490].map((x) => place(x, 340, 1.05, cabinSeat(green, paleGreen, deepGreen))),
    ]),
  'class-crestline': () =>
    scene(dawn, ({ sun: light }) => [
      side(
        '#f3f0fb',
        '#2f2363',
        '#d5cdf0',
        [120, 300, 480],
        sun(light, 300, 170, 24),
        hills('haze', '0,220 200,206 400,224 600,210'),
      ),
      place(410, 342, 1.16, cabinSeat('#4a3a86', '#8d7fcb', '#2f2363')),
      // The neighbouring seat stays free: a table, a meal under its cover, a glass.
      shape('#8d7fcb', 'M130 268H306V278H130zM204 278H232V342H204z'),
      shape(white, 'M152 268a36 34 0 0 1 72 0z'),
      shape('#d5cdf0', 'M162 266a26 26 0 0 1 18 -22q-8 8 -8 22z'),
      shape(amber, 'M183 236a5 5 0 1 1 10 0a5 5 0 1 1 -10 0zM250 238H272L268 256Q261 262 254 256z'),
      line(white, 3, 'M261 260V267M254 268H268'),
    ]),
  'class-business': () =>
    scene(dusk, ({ sun: light }) => [
      side(
        '#e2eeee',
        '#07262e',
        '#a9cccb',
        [130, 300, 470],
        sun(light, 160, 220, 24),
        hills('haze', '0,236 200,222 400,240 600,226'),
      ),
      shape('#195a62', 'M330 342V214Q330 196 348 196H540Q566 196 566 224V342z'),
      shape('#2f787b', 'M330 342V236H350V342z'),
      shape(
        '#e8c79a',
        'M150 300Q150 286 164 286H330Q356 286 380 262L424 214Q438 200 454 212Q466 224 454 240L404 304Q392 318 372 318H168Q150 318 150 300z',
      ),
      shape('#0d3f49', 'M166 318H392V342H166z'),
      shape(white, 'M412 226L430 208Q442 200 454 212Q462 220 456 232L446 246z'),
      shape('#8fc7c2', 'M156 288H322Q300 300 300 318H168Q150 318 150 300Q150 290 156 288z'),
    ]),
};
