import { windows } from '../parts/cabin.ts';
import { hills, scene } from '../parts/canvas.ts';
import { dawn, dusk, savanna, sea, sunset } from '../parts/lights.ts';
import { clouds, leaves, palm, sun, treetops } from '../parts/nature.ts';
import { amber, coral, green, ink, white } from '../parts/paint.ts';
import { box, cut, dashes, line, place, shape } from '../parts/pen.ts';
import { airliner } from './aircraft.ts';

/** Pictures of where a traveller passes through: airports and cabins, lounges and hotels. */
export const places: Record<string, () => string> = {
  airport: () =>
    scene(dusk, ({ sun: light, glow, haze, far, mid, near }) => [
      sun(light, 200, 218, 30),
      clouds(haze, 50, 130, 430, 122),
      hills('haze', '0,248 140,238 300,250 460,236 600,246'),
      // The tower, and a terminal whose roof is a wave.
      shape(
        near,
        'M92 290V176H108V290zM78 176L84 152H116L122 176zM88 152L92 144H108L112 152zM99 144V128H101V144z',
      ),
      shape(glow, 'M83 172L87 157H113L117 172z', 0.85),
      shape(mid, 'M300 292V246Q380 204 470 236Q540 258 620 226V292z'),
      shape(far, 'M286 246Q378 190 472 228Q544 250 620 214V228Q544 262 470 240Q380 206 290 252z'),
      dashes(glow, 26, '14 5', 'M312 270H620', 0.75),
      shape('url(#ground)', 'M0 288H600V400H0z'),
      place(420, 300, 0.6, airliner),
      dashes(glow, 3, '34 26', 'M0 352H600', 0.7),
      dashes(glow, 4, '4 40', 'M12 330H600M30 378H600', 0.8),
    ]),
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
  'lounge-view': () =>
    scene(dusk, ({ sun: light, glow, haze, mid, near, ground }) => [
      sun(light, 420, 190, 34),
      clouds(haze, 90, 140, 470, 150),
      hills('haze', '0,236 160,228 320,240 600,230'),
      shape('url(#far)', 'M0 250H600V320H0z'),
      place(440, 258, 0.56, airliner),
      // The glass front, the floor, two armchairs and a lamp between them.
      line(ground, 5, 'M100 0V310M300 0V310M500 0V310M0 96H600'),
      shape('url(#ground)', 'M0 304H600V400H0z'),
      place(180, 352, 1.5, armchair(green, ground)),
      place(430, 352, -1.5, armchair(green, ground)),
      shape(near, 'M274 332H336V338H274zM302 338H308V362H302z'),
      shape(white, 'M290 332V322H302V332z'),
      line(ground, 3, 'M540 372V220'),
      shape(glow, 'M518 222L528 190H552L562 222z'),
      shape(glow, 'M518 222H562L600 372H480z', 0.1),
      place(56, 372, 1.2, leaves(mid)),
    ]),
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
  'cargo-plane': () =>
    scene(sea, ({ sun: light, glow, haze, ground }) => [
      sun(light, 450, 130, 24),
      clouds(light, 50, 112, 300, 104),
      hills('haze', '0,240 140,228 300,244 460,232 600,242'),
      shape('url(#near)', 'M0 276H600V400H0z'),
      place(500, 236, 0.74, airliner),
      container(160, 318, green),
      container(232, 318, amber),
      container(196, 282, coral),
      container(404, 318, glow),
      shape(ground, 'M116 318H276V324H116zM360 318H448V324H360zM448 324V290H474L486 306V324z'),
      shape(haze, 'M454 294H472L480 306H454z'),
      line(ground, 14, 'M130 326v0M196 326v0M262 326v0M376 326v0M430 326v0M470 326v0'),
      line(haze, 5, 'M130 326v0M196 326v0M262 326v0M376 326v0M430 326v0M470 326v0'),
      hills('ground', '0,366 300,360 600,366'),
    ]),
  'hotel-pool': () =>
    scene(sunset, ({ sun: light, glow, far, mid, near, ground }) => [
      sun(light, 140, 190, 34),
      clouds(glow, 40, 130, 300, 116),
      hills('haze', '0,244 160,232 320,246 600,236'),
      treetops(far, -10, 280, 640, 36),
      shape(mid, 'M236 300V150H500V300zM220 150H516V142H220zM300 142V124H436V142z'),
      dashes(glow, 20, '16 15', 'M250 174H490M250 208H490M250 242H490', 0.85),
      shape(near, 'M330 300V264H406V300zM320 266H416V260H320z'),
      line(near, 2, 'M244 187H494M244 221H494M244 255H494'),
      shape('url(#near)', 'M0 298H600V400H0z'),
      shape('#7fcfd3', 'M120 330Q300 306 480 330Q500 356 300 362Q100 356 120 330z'),
      line(white, 2.4, 'M200 334h70M330 340h80M250 348h50', 0.7),
      place(70, 330, 1.8, palm(ground)),
      place(540, 326, -1.8, palm(ground)),
      place(196, 316, 1.2, palm(near)),
    ]),
  'hotel-room': () =>
    scene(dawn, ({ sun: light, glow, haze, far, mid, near, ground }) => [
      shape('#f7efe2', 'M0 0H600V400H0z'),
      cut(
        'view',
        'M60 70H270V250H60z',
        shape('url(#sky)', 'M0 0H300V300H0z'),
        sun(light, 170, 170, 24),
        hills('haze', '0,210 120,196 220,214 300,200'),
        hills('mid', '0,232 120,222 300,236'),
      ),
      line(white, 7, 'M60 74H270V250H60zM165 74V250'),
      shape(glow, 'M40 60H92Q84 180 64 296H40zM290 60H238Q246 180 266 296H290z'),
      shape(far, 'M336 318V196Q336 176 356 176H540Q560 176 560 196V318z'),
      shape(
        white,
        'M352 262Q352 232 372 232H434Q448 232 448 262zM456 262Q456 232 470 232H530Q546 232 546 262z',
      ),
      shape('#fffaf0', 'M322 330V272Q322 256 342 256H556Q576 256 576 272V330z'),
      shape(green, 'M318 330V292H580V330z'),
      shape(near, 'M318 326H580V346H318z'),
      shape(haze, 'M0 340H600V400H0z'),
      shape(mid, 'M270 374a180 18 0 0 1 360 0a180 18 0 0 1 -360 0z', 0.5),
      line(ground, 3, 'M304 340V250'),
      shape(amber, 'M288 252L296 226H312L320 252z'),
      place(30, 352, 0.9, leaves('#439559')),
    ]),
};

/** An armchair seen from its side, facing right, 56 high. */
function armchair(cloth: string, dark: string): string {
  return (
    line(dark, 3, 'M-20 -6V4M22 -6V4') +
    shape(cloth, 'M-34 -52Q-30 -60 -20 -56L-10 -26H26Q32 -26 32 -18V-6H-24Q-30 -8 -30 -14z') +
    shape(dark, 'M-14 -38H14Q20 -38 20 -32V-26H-10z', 0.35)
  );
}

const cone = shape(coral, 'M-4 -26H4L10 -2H-10zM-14 -3H14V1H-14z') + shape(white, 'M-6 -17H6L8 -10H-8z');

function container(x: number, y: number, colour: string): string {
  return place(x, y, 1, box(colour, [-34, -36, 68, 36], 3), dashes(ink, 26, '2 9', 'M-26 -18H28', 0.2));
}
