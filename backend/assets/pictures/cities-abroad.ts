/*
 * Paints a wide view, 600 by 400, for seven cities outside Indonesia, keyed by airport code. A
 * city picks a light, and scene passes that light's colours to a callback that lists the pieces
 * from back to front, roughly from haze through far, mid and near to ground. Where there is water,
 * it comes after the distant skyline and before whatever is reflected or floats on it. Moving a
 * piece in a list therefore changes what hides what, even when its coordinates stay the same.
 */
import { hills, mirrored, scene, water } from '../parts/canvas.ts';
import { shophouses } from '../parts/houses.ts';
import { dawn, dusk, savanna, sea, sunset } from '../parts/lights.ts';
import { arches, dome, minaret, parasol } from '../parts/mosques.ts';
import { birds, clouds, glitter, palm, sun, treetops } from '../parts/nature.ts';
import { coral } from '../parts/paint.ts';
import { dashes, line, place, row, shape } from '../parts/pen.ts';
import { pagoda, prang } from '../parts/temples.ts';
import { skyGarden, skyline, superTree, twinTowers } from '../parts/towers.ts';
import { fountain, jetty, swan } from '../parts/water.ts';

export const abroad: Record<string, () => string> = {
  // The horizon is 274 for both water and mirrored; change one without the other and the
  // reflection parts from the shore. The water comes first, or it would paint over the reflection.
  // In both skylines no group starts with a number between 116 and 470, which leaves the middle
  // free for the garden at 320.
  SIN: () =>
    scene(sunset, ({ sun: light, glow, haze, far, mid, near, ground }) => [
      sun(light, 150, 196, 30),
      clouds(glow, 50, 122, 450, 112),
      place(0, 262, 1, skyline(haze, light, '20,30,70 56,24,104 84,34,86 470,30,90 506,26,124 540,36,80')),
      place(0, 266, 1, skyline(far, glow, '0,30,50 36,26,82 116,28,60 500,34,66 560,34,104')),
      water(274),
      mirrored(274, place(320, 274, 1.24, skyGarden(mid, near, glow)) + treetops(near, 150, 275, 330, 20)),
      glitter(light, 150, 288),
      // The museum that opens like a lotus at the water's edge.
      shape(
        mid,
        'M424 278Q430 244 414 238Q446 244 450 262Q456 230 474 226Q474 250 468 262Q486 242 508 246Q484 258 480 278z',
      ),
      hills('near', '0,330 150,318 300,336 450,328 600,336'),
      place(70, 330, 1.5, superTree(ground, glow)),
      place(128, 334, 1.1, superTree(ground, glow)),
      place(540, 340, 1.3, superTree(ground, glow)),
      hills('ground', '0,346 160,336 320,354 460,344 600,350'),
      birds(near, 200, 130),
    ]),
  // The towers stand on the horizon at 296, between two belts of trees. The left belt starts at
  // -20 and is 260 long, so it ends at 240, and the right one starts at 360: a gap of 120 with its
  // middle at 300, where the towers are. Trees and towers go into mirrored together, so they share
  // one reflection.
  KUL: () =>
    scene(dusk, ({ sun: light, glow, haze, far, mid, near }) => [
      sun(light, 440, 200, 28),
      clouds(haze, 50, 124, 470, 116),
      place(
        0,
        270,
        1,
        skyline(
          haze,
          glow,
          '20,32,84 60,26,120 92,40,74 150,30,110 400,30,96 436,38,64 500,30,122 540,40,82',
        ),
      ),
      hills('far', '0,262 300,266 600,262'),
      place(
        0,
        284,
        1,
        skyline(far, glow, '-4,36,64 40,34,92 120,34,70 190,34,100 376,36,84 470,34,100 566,40,70'),
      ),
      treetops(mid, -10, 294, 640, 28),
      water(296),
      mirrored(
        296,
        place(300, 296, 0.94, twinTowers(glow, haze, far)) +
          treetops(near, -20, 297, 260, 30) +
          treetops(near, 360, 297, 260, 30),
      ),
      line(glow, 2, 'M260 318h80M240 338h60M310 350h50', 0.6),
      hills('ground', '0,372 170,382 400,374 600,384'),
      birds(glow, 210, 140),
    ]),
  // The pavement from 326 to 333 and the ground below it come after the houses, which stand at
  // 326, so they give the row a straight foot. The road marking repeats every 54, a dash of 30 and
  // a gap of 24: from 10 to 600 that makes eleven dashes, the last from 550 to 580.
  PEN: () =>
    scene(savanna, ({ sun: light, haze, far, mid, near, ground }) => [
      sun(light, 160, 144, 26),
      clouds(light, 50, 116, 230, 122),
      hills('haze', '0,216 120,196 260,214 400,180 520,176 600,196'),
      place(456, 212, 0.66, pagoda(mid, far, 7, 66)),
      hills('far', '0,244 140,226 290,240 430,206 600,216'),
      treetops(mid, -10, 258, 640, 26),
      place(
        300,
        326,
        1.6,
        shophouses(
          [
            '#f4e3c0',
            '#7fb7a4',
            '#eeb48a',
            '#f7efdc',
            '#8fc0cc',
            '#e58f6c',
            '#f0cf8a',
            '#a9c79a',
            '#f4e3c0',
            '#7fb7a4',
          ],
          near,
          ground,
        ),
      ),
      shape(haze, 'M0 326H600V333H0z'),
      shape('url(#ground)', 'M0 333H600V400H0z'),
      dashes(haze, 2.5, '30 24', 'M10 372H600', 0.5),
    ]),
  // The quay reaches from 278 to 285, one past the horizon at 284, so no strip of water shows
  // between it and its reflection. The boat is drawn after the water and outside mirrored, so it
  // has no reflection.
  BKK: () =>
    scene(sunset, ({ sun: light, glow, haze, far, mid, near, ground }) => [
      sun(light, 440, 180, 32),
      clouds(glow, 50, 118, 470, 110),
      place(0, 266, 1, skyline(haze, light, '10,30,60 50,24,96 90,34,50 480,30,66 520,24,100 556,30,60')),
      treetops(far, -10, 274, 640, 26),
      water(284),
      mirrored(284, place(290, 282, 1.1, prang(mid, near)) + shape(near, 'M0 278H600V285H0z')),
      glitter(light, 440, 300),
      // A long-tail boat with its awning.
      shape(ground, 'M84 330Q150 344 260 326Q280 320 292 306Q284 344 250 348H130Q100 346 84 330z'),
      shape(glow, 'M128 318Q180 304 232 314V320Q180 312 128 324z'),
      line(ground, 2, 'M134 322v14M180 314v24M226 318v16M90 332L60 346'),
      hills('ground', '0,380 170,386 380,376 600,386'),
      birds(near, 170, 140),
    ]),
  // The jetty starts at -10 and is 180 long, so it ends at 170, beneath the house that spans 120
  // to 204. The house is drawn after it and hides that end. The roof follows the walls for the
  // same reason, as its eaves at 280 overlap their top at 276.
  PER: () =>
    scene(sea, ({ sun: light, haze, far, mid, near, ground }) => [
      sun(light, 150, 140, 24),
      clouds(light, 50, 112, 240, 104),
      place(
        0,
        256,
        1,
        skyline(haze, light, '300,28,80 334,30,122 372,24,70 402,34,142 442,28,100 476,32,76 520,26,54'),
      ),
      place(
        0,
        258,
        1,
        skyline(far, light, '284,26,46 318,24,92 350,28,60 386,24,104 424,26,74 460,24,118 492,30,50'),
      ),
      hills('far', '0,246 140,236 290,252 460,250 600,244'),
      treetops(mid, -10, 262, 640, 18),
      water(258),
      glitter(light, 420, 272),
      // The blue boat house at the end of its jetty.
      place(-10, 309, 1, jetty(ground, 180)),
      shape('#2b7fb0', 'M120 308V276H204V308z'),
      shape(near, 'M108 280L162 248L216 280L210 284H114zM148 308v-22h28v22z'),
      line(ground, 4, 'M126 306V324M162 306V324M198 306V324'),
      place(410, 300, 0.8, swan(ground, coral)),
      line(light, 2, 'M370 312h100M400 320h50', 0.5),
      hills('ground', '0,376 160,384 380,380 600,372'),
      birds(mid, 250, 150),
    ]),
  // The mosque is stacked by numbers that depend on each other. The arches stand at 292 and are 36
  // high at size 1.2, about 43, so they end near 249, where the dome sits at 250. The platform
  // from 290 to 296 is drawn last and hides the foot of the arches and the tops of the posts.
  JED: () =>
    scene(dusk, ({ sun: light, glow, haze, far, near, ground }) => [
      sun(light, 190, 214, 28),
      clouds(haze, 50, 122, 470, 110),
      place(
        0,
        262,
        1,
        skyline(haze, glow, '10,30,40 50,22,70 80,34,48 440,26,60 476,22,92 510,36,50 560,26,74'),
      ),
      hills('far', '0,258 300,254 600,258'),
      water(262),
      glitter(light, 190, 276),
      place(300, 284, 0.9, fountain(glow)),
      place(430, 292, 0.86, minaret(glow, haze)),
      place(486, 292, 1.2, arches(glow, far, 80, 36, 5)),
      dome(glow, haze, 486, 250, 44),
      line(near, 4, 'M440 292V308M463 292V308M486 292V308M509 292V308M532 292V308'),
      shape(near, 'M430 290H542V296H430z'),
      line(glow, 2.2, 'M440 318h80M460 328h40M280 300h46M290 310h26', 0.5),
      hills('near', '0,344 150,334 300,352 450,360 600,350'),
      place(60, 344, 1.6, palm(ground)),
      place(130, 344, 1.2, palm(ground)),
      hills('ground', '0,358 160,350 320,370 600,368'),
    ]),
  // Arches 50 high on a base of 296 end at 246, and the block for the large dome is placed at just
  // that height; raise the arches and both block and domes have to move. The nearer parasols, at
  // 408 and size 1.7, stand below the lower edge at 400, so the picture cuts off their feet. They
  // follow the smaller row to overlap it.
  MED: () =>
    scene(dawn, ({ sun: light, glow, haze, far, mid }) => [
      sun(light, 420, 176, 28),
      clouds(light, 50, 116, 460, 106),
      hills('haze', '0,226 110,206 240,228 380,210 500,224 600,200'),
      hills('far', '0,250 160,242 320,252 600,240'),
      place(120, 296, 1.12, minaret(light, haze, far)),
      place(470, 296, 1.12, minaret(light, haze, far)),
      place(222, 290, 0.9, minaret(light, haze, far)),
      place(380, 290, 0.9, minaret(light, haze, far)),
      place(300, 296, 1, arches(glow, haze, 420, 50, 17)),
      place(300, 246, 1, shape(glow, 'M-30 2V-12H30V2z')),
      dome('#3f9b6a', '#2a7a52', 300, 236, 54),
      dome(haze, far, 236, 248, 26),
      dome(haze, far, 364, 248, 26),
      shape(mid, 'M0 296H600V400H0z'),
      hills('mid', '0,296 300,296 600,296'),
      row('parasol', parasol(light, haze), 1.1, 354, 66, 144, 222, 300, 378, 456, 534),
      row('near-parasol', parasol(light, haze), 1.7, 408, 20, 132, 244, 356, 468, 580),
      birds(mid, 200, 140),
    ]),
};
