/*
 * Paints a wide view, 600 by 400, for eight airports on Java and Bali, keyed by airport code. A
 * city picks a light, and scene passes its colours to a callback that returns the pieces from back
 * to front. Hills and ground do a second job here: drawn after a building or a tree belt, they
 * hide its lower edge, so the heights of neighbouring entries belong together. A negative size in
 * place gives a mirrored drawing, which lets one palm or boat serve for both directions.
 */
import { hills, scene, water } from '../parts/canvas.ts';
import { arcadeHall, pavilion } from '../parts/houses.ts';
import { dawn, dusk, forest, savanna, sunset } from '../parts/lights.ts';
import {
  birds,
  clouds,
  glitter,
  leaves,
  palm,
  plume,
  sun,
  terraces,
  treetops,
  volcano,
} from '../parts/nature.ts';
import { dashes, line, place, row, shape } from '../parts/pen.ts';
import { pagoda, splitGate, stupa } from '../parts/temples.ts';
import { flameObelisk, skyline, welcomeMonument } from '../parts/towers.ts';
import { cableBridge, outrigger } from '../parts/water.ts';

export const javaAndBali: Record<string, () => string> = {
  // The near trees leave a gap in the middle: the left belt runs from -16 to 234, the right one
  // starts at 366. The pool starts in that gap, from 236 to 364 at its far edge, and widens to 180
  // and 420 at the bottom for depth. The ground has to come after the trees and before the pool.
  CGK: () =>
    scene(dusk, ({ sun: light, glow, haze, far, mid, near }) => [
      sun(light, 404, 206, 26),
      clouds(haze, 70, 136, 440, 128),
      place(
        0,
        272,
        1,
        skyline(haze, glow, '20,34,70 62,26,104 96,40,60 180,30,92 420,34,84 470,28,122 506,44,74 560,26,96'),
      ),
      place(
        0,
        280,
        1,
        skyline(
          far,
          glow,
          '-6,34,88 40,30,62 118,34,118 160,40,70 388,40,62 440,32,102 524,34,116 566,44,60',
        ),
      ),
      treetops(mid, -10, 284, 630, 30),
      place(300, 298, 1.14, flameObelisk(glow, haze, '#ffb84d')),
      treetops(near, -16, 300, 250, 38),
      treetops(near, 366, 300, 250, 38),
      shape('url(#ground)', 'M0 298H600V400H0z'),
      shape('url(#water)', 'M236 306H364L420 400H180z'),
      line(glow, 2, 'M270 322h60M256 340h46M296 362h66', 0.5),
      birds(glow, 210, 140),
    ]),
  // The island's curves bend only half way to their control points, so it reaches from 298 to 318
  // rather than from 286 to 326. The monument at 302 therefore stands on it, just inside the far
  // edge.
  HLP: () =>
    scene(savanna, ({ sun: light, glow, haze, far, mid, near, ground }) => [
      sun(light, 190, 168, 26),
      clouds(light, 50, 116, 430, 100),
      place(0, 276, 1, skyline(haze, light, '30,36,84 76,30,120 396,32,130 438,40,92 548,30,110')),
      place(
        0,
        284,
        1,
        skyline(
          far,
          glow,
          '-4,40,110 52,34,72 112,40,132 164,32,86 410,44,78 470,36,142 520,40,96 566,40,70',
        ),
      ),
      treetops(mid, -10, 288, 630, 26),
      water(292),
      shape(ground, 'M170 310Q300 286 430 310Q300 326 170 310z'),
      line(
        light,
        2,
        'M196 304q10 -34 24 -2M236 300q10 -40 24 -2M340 298q14 -42 24 2M380 302q14 -36 24 2',
        0.8,
      ),
      place(300, 302, 1.34, welcomeMonument(near, mid)),
      glitter(light, 210, 326),
      hills('ground', '0,352 150,342 320,350 460,340 600,350'),
    ]),
  // The terraces come after the ground hills and lie on top of them; drawn earlier they would be
  // hidden, since the ground begins around 300 to 318 and they start at 330.
  DPS: () =>
    scene(sunset, ({ sun: light, glow, haze, far, mid, near, ground }) => [
      sun(light, 412, 168, 30),
      clouds(glow, 60, 118, 470, 104),
      place(160, 262, 1, volcano(haze, far, 420, 126)),
      hills('far', '0,246 90,236 210,252 340,240 470,250 600,232'),
      hills('mid', '0,272 130,262 280,274 430,262 600,270'),
      place(462, 276, 1, pagoda(near, mid, 5, 62)),
      place(300, 294, 1.05, splitGate(near, ground)),
      hills('near', '0,300 150,290 300,292 450,290 600,298'),
      place(100, 306, 1.4, palm(ground)),
      place(142, 308, -1.1, palm(ground)),
      hills('ground', '0,312 140,300 300,318 460,304 600,316'),
      terraces(mid, 330),
      birds(near, 240, 130),
    ]),
  // The bridge is placed at 300 and its last two numbers are -112 and 112, which keeps it
  // symmetrical around the sun and its glitter at the same x. The water from 252 covers the foot
  // of the skyline at 254. The second boat seems further off because it is smaller, higher up and
  // in a lighter layer's colour.
  SUB: () =>
    scene(dawn, ({ sun: light, glow, haze, far, mid, near, ground }) => [
      sun(light, 300, 214, 30),
      clouds(light, 70, 116, 440, 132),
      hills('haze', '0,238 110,228 260,244 420,230 600,240'),
      place(
        0,
        254,
        1,
        skyline(far, glow, '8,22,30 36,16,46 58,26,24 92,18,38 500,20,34 526,26,22 560,18,42'),
      ),
      water(252),
      glitter(light, 300, 266),
      place(300, 254, 1, cableBridge(near, mid, 92, 126, -112, 112)),
      place(196, 300, 0.9, outrigger(ground, glow)),
      place(470, 292, -0.6, outrigger(near, haze)),
      birds(mid, 286, 140),
    ]),
  // The plume at 132 meets the summit, as the volcano stands at 262 and is 128 high, which gives
  // 134. It is drawn first, so the mountain hides its root. The two large stupas are placed at 312
  // and 322, but the ground painted after them starts at 310 and cuts both off at that line.
  YIA: () =>
    scene(dawn, ({ sun: light, haze, far, mid, near, ground }) => [
      sun(light, 440, 190, 30),
      clouds(light, 40, 112, 470, 108),
      place(196, 132, 0.7, plume(light)),
      place(190, 262, 1, volcano(haze, far, 440, 128)),
      hills('far', '0,248 120,240 300,252 450,238 600,246'),
      treetops(mid, -10, 270, 630, 24),
      hills('near', '0,286 140,280 300,284 480,278 600,284'),
      row('stupa', stupa(mid, near), 0.9, 287, 110, 250, 500),
      shape(near, 'M0 286H600V312H0z'),
      place(380, 312, 1.9, stupa(near, ground)),
      place(40, 322, 1.5, stupa(near, ground)),
      shape(ground, 'M0 310H600V400H0z'),
      dashes(near, 12, '26 14', 'M8 334H600', 0.7),
      shape(near, 'M0 352H600V357H0z', 0.7),
      place(600, 404, -1.3, leaves(near)),
      birds(near, 262, 150),
    ]),
  // Two tree belts of 150 frame the hall, from -20 to 130 and from 486 to 636, and run past the
  // edges so that no belt ends inside the picture. The ground hills follow them and cover the foot
  // of hall and trees.
  SRG: () =>
    scene(savanna, ({ sun: light, glow, far, mid, near, ground }) => [
      sun(light, 470, 140, 24),
      clouds(light, 50, 118, 360, 104),
      hills('haze', '0,236 130,214 300,236 460,208 600,230'),
      treetops(far, -10, 270, 630, 34),
      place(300, 298, 1.3, arcadeHall(glow, far, mid)),
      treetops(near, -20, 306, 150, 32),
      treetops(near, 486, 306, 150, 32),
      hills('ground', '0,308 200,300 400,300 600,308'),
      place(60, 316, 1.5, palm(ground)),
      place(546, 314, -1.4, palm(ground)),
    ]),
  // Here the terraces come before the ground hills, so the slope that starts between 356 and 378
  // covers their lower part. The near hills pass through 300 at x 300, level with the pavilion's
  // foot, and hide its lower edge.
  SOC: () =>
    scene(forest, ({ sun: light, haze, far, mid, near, ground }) => [
      sun(light, 190, 160, 26),
      clouds(light, 40, 110, 420, 108),
      place(410, 264, 1, volcano(haze, far, 460, 124)),
      hills('far', '0,240 120,232 260,250 430,240 600,250'),
      hills('mid', '0,268 120,258 300,270 450,260 600,266'),
      treetops(mid, 380, 272, 240, 28),
      place(290, 300, 1.25, pavilion(near, ground, ground)),
      hills('near', '0,302 160,296 300,300 440,296 600,304'),
      terraces(far, 322),
      place(90, 316, 1.5, palm(ground)),
      place(520, 312, -1.2, palm(ground)),
      hills('ground', '0,372 150,356 320,378 460,362 600,372'),
      birds(mid, 270, 140),
    ]),
  // Three volcanoes overlap from back to front. Both plumes are tied to a summit: the first
  // mountain stands at 262 and is 140 high, so it ends at 122, with its plume at 120; the third
  // stands at 292 and is 64 high, so it ends at 228, just where the second plume starts. Change a
  // height and its plume has to move too.
  MLG: () =>
    scene(dusk, ({ sun: light, glow, haze, far, mid, near, ground }) => [
      sun(light, 470, 220, 24),
      clouds(haze, 60, 130, 420, 138),
      place(300, 120, 0.8, plume(glow)),
      place(296, 262, 1, volcano(haze, far, 380, 140)),
      hills('haze', '0,244 140,250 300,246 460,250 600,240'),
      place(196, 288, 1, volcano(mid, near, 210, 84)),
      place(356, 292, 1, volcano(far, mid, 250, 64)),
      place(352, 228, 0.7, plume(haze)),
      hills('mid', '0,282 120,290 300,286 460,292 600,276'),
      hills('near', '0,312 140,300 300,318 440,308 600,300'),
      hills('ground', '0,340 120,350 300,338 460,346 600,326'),
      place(0, 396, 1.1, leaves(ground)),
    ]),
};
