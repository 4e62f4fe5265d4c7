/*
 * Draws illustrated scenes, each behind a function, so that nothing is drawn until a caller picks
 * one by its key. Every entry gives `scene` a light and a callback that returns the layers from
 * back to front, so the order of a list is part of the picture. In 'family-trip', for example, the
 * near hills come after the travellers placed at 302 and lap over their feet. Posters and banners
 * look scenes up by these keys, and a renamed key would fail only when such a picture is drawn.
 */
import { hills, scene, water } from '../parts/canvas.ts';
import { bowl, cup, drumstick, leaf, plate, rice, tomato } from '../parts/food.ts';
import { dawn, forest, savanna, sunset } from '../parts/lights.ts';
import { birds, clouds, leaves, sun, treetops, volcano } from '../parts/nature.ts';
import { amber, coral, cream, green, jade, skin, white } from '../parts/paint.ts';
import { box, disc, dots, line, place, shape } from '../parts/pen.ts';
import { backpack, runner, suitcase, traveller } from '../parts/people.ts';
import { airliner } from './aircraft.ts';

/** Pictures for banners and page headers that show no particular place. */
export const moments: Record<string, () => string> = {
  'family-trip': () =>
    scene(sunset, ({ sun: light, glow, haze, near, ground }) => [
      sun(light, 400, 190, 46),
      clouds(glow, 50, 130, 480, 150),
      place(330, 142, 0.26, airliner),
      hills('haze', '0,240 130,226 280,244 440,230 600,242'),
      hills('far', '0,266 150,256 320,270 470,254 600,264'),
      place(226, 302, 1.3, traveller(cream, ground, '#d99a78')),
      place(268, 302, 0.8, traveller(amber, ground, '#d99a78', true)),
      place(302, 302, 0.72, traveller(jade, ground, '#d99a78')),
      place(346, 302, 1.22, traveller(green, ground, '#d99a78', true)),
      place(184, 304, 1, suitcase(coral, ground)),
      place(386, 304, 0.9, suitcase(haze, ground)),
      hills('near', '0,310 150,300 300,298 450,300 600,308'),
      hills('ground', '0,340 150,330 300,346 450,332 600,340'),
      birds(near, 140, 160),
    ]),
  'her-journey': () =>
    scene(forest, ({ sun: light, haze, far, near, ground }) => [
      sun(light, 410, 166, 34),
      clouds(light, 60, 118, 460, 122),
      place(370, 266, 1, volcano(haze, far, 460, 110)),
      hills('far', '0,250 130,236 280,256 430,246 600,252'),
      hills('mid', '0,280 140,262 280,286 440,276 600,284'),
      hills('near', '0,296 120,284 230,292 330,322 460,346 600,350'),
      place(200, 294, 1.4, traveller(cream, ground, skin, true), backpack(coral, ground)),
      line(ground, 2.6, 'M222 296L228 236'),
      hills('ground', '0,340 140,328 300,350 450,372 600,366'),
      place(600, 404, -1.2, leaves(ground)),
      birds(near, 290, 140),
    ]),
  'flexible-flight': () =>
    scene(savanna, ({ sun: light }) => [
      sun(light, 470, 140, 24),
      clouds(light, 50, 112, 330, 104),
      hills('haze', '0,236 130,222 280,240 440,224 600,236'),
      water(246),
      hills('far', '0,300 110,282 220,304 330,330 600,400'),
      hills('mid', '260,400 380,320 480,286 600,276'),
      dots(green, 3, 9, 'M110 272C160 130 300 110 330 172S250 246 262 176S400 120 486 262'),
      place(110, 278, 1.2, pin),
      place(486, 268, 1.2, pin),
      place(424, 160, 0.3, airliner),
      hills('near', '0,346 140,336 300,354 460,340 600,346'),
      hills('ground', '0,370 150,362 310,380 460,368 600,372'),
    ]),
  // The strings run from one knot at (300, 262) and are drawn before the balloons and the parcel,
  // which hide both their ends. Each string stops 18 to 20 below the middle of its balloon, inside
  // a body that reaches down 28. A balloon that is moved therefore needs the end of its string
  // moved too.
  surprise: () =>
    scene(sunset, ({ sun: light, glow, far, near }) => [
      sun(light, 300, 210, 52),
      clouds(glow, 60, 150, 450, 140),
      treetops(glow, -20, 330, 660, 80),
      line(near, 1.6, 'M300 262L236 180M300 262L300 160M300 262L364 184M300 262L268 220M300 262L334 222'),
      balloon(236, 160, green),
      balloon(300, 140, coral),
      balloon(364, 164, cream),
      balloon(266, 202, amber),
      balloon(336, 204, jade),
      shape('#fff4d6', 'M262 262H338V318H262z'),
      shape(green, 'M256 254H344V270H256zM293 270H307V318H293z'),
      line(green, 5, 'M300 254Q272 234 276 250T300 254Q328 234 324 250T300 254'),
      treetops(white, -50, 352, 700, 74),
      treetops(far, -20, 392, 660, 70),
    ]),
  // The first shape covers the whole paper, sky included, because this view looks down on a table.
  // The food is passed into the plate and the bowl, so it moves and scales with them. The dark box
  // lies 12 inside the tray at the sides, which leaves the rim.
  tray: () =>
    scene(forest, ({ far, mid, near, ground }) => [
      shape(far, 'M0 0H600V400H0z'),
      shape(mid, 'M0 320Q200 250 600 300V400H0zM0 0H250Q180 90 0 110z', 0.5),
      box(near, [120, 112, 360, 206], 26),
      box(ground, [132, 122, 336, 182], 20, 0.35),
      line(white, 6, 'M164 158V276M192 206V276M184 156V178Q184 192 192 194T200 178V156M192 156V194'),
      place(292, 214, 1.24, plate(rice(-18, -6, 1.1), drumstick(14, 8), leaf(-34, 22, 20), tomato(-8, 30))),
      place(418, 174, 0.66, bowl('#cfe8c0', leaf(-26, 0, 0), leaf(-4, 18, -20), tomato(14, -12))),
      place(418, 262, 0.62, cup('#8a5530')),
      place(20, 392, 1.2, leaves(ground)),
      place(600, 60, -0.9, leaves(near)),
    ]),
  // All three runners have their feet at 304, just above the track's edge at 306. The track is
  // painted after them and would cover feet set any lower. Each runner is 0.08 smaller than the
  // one to the left.
  sport: () =>
    scene(dawn, ({ sun: light, near, ground }) => [
      sun(light, 380, 190, 40),
      clouds(light, 60, 124, 470, 130),
      hills('haze', '0,236 130,214 280,240 440,222 600,236'),
      hills('far', '0,262 150,250 320,266 460,248 600,260'),
      hills('mid', '0,300 200,296 400,296 600,300'),
      place(200, 304, 1.25, runner(green, ground)),
      place(300, 304, 1.17, runner(coral, ground)),
      place(400, 304, 1.09, runner(cream, ground)),
      shape('#d9785a', 'M0 306H600V400H0z'),
      line(white, 2.5, 'M0 326H600M0 354H600', 0.7),
      hills('ground', '0,382 300,376 600,384'),
      birds(near, 170, 150),
    ]),
};

/**
 * The tip is at (0, 0) and the head reaches up to -42, so `place` sets the tip on a spot of the
 * map at any size. The constant may stand below `moments` because it is read only when
 * 'flexible-flight' is called, after the module has loaded.
 */
const pin = shape(green, 'M0 0Q-15 -16 -15 -27a15 15 0 0 1 30 0Q15 -16 0 0z') + disc(white, 0, -27, 5);

/**
 * The point (x, y) is the middle of the balloon with its knot: the half ellipse on top rises 25
 * above -8, to -33, and the knot ends at 33. A balloon at a height of 140 thus spans 107 to 173,
 * and is 48 wide.
 */
function balloon(x: number, y: number, colour: string): string {
  return place(
    x,
    y,
    1,
    shape(colour, 'M0 28Q-24 10 -24 -8a24 25 0 0 1 48 0Q24 10 0 28l4 5h-8z'),
    line(white, 3, 'M-15 -8q1 -9 9 -11', 0.6),
  );
}
