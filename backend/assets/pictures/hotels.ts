/*
 * Draws thirteen hotel subjects in four lights, which makes 52 pictures. A subject is a function
 * of a light, and the exported table combines the two under names made of both, drawing nothing
 * until an entry is called. Outdoor subjects list their layers directly in scene. The bedrooms go
 * through room, which adds curtains, rug and plant, and room shares its wall and window with the
 * restaurant and the bathroom. The helpers below the tables are function declarations, so they can
 * be used above the place where they stand.
 */
import { type Light, hills, scene, water } from '../parts/canvas.ts';
import { pavilion, shophouses } from '../parts/houses.ts';
import { dawn, dusk, sea, sunset } from '../parts/lights.ts';
import { clouds, glitter, leaves, palm, sun, terraces, treetops } from '../parts/nature.ts';
import { amber, cream, green, jade, white } from '../parts/paint.ts';
import { cut, dashes, disc, line, place, shape } from '../parts/pen.ts';
import { skyline } from '../parts/towers.ts';

/**
 * The keys become the last part of the picture names, so renaming one renames thirteen pictures,
 * and a new light adds thirteen.
 */
const lights: Readonly<Record<string, Light>> = { morning: dawn, noon: sea, evening: sunset, night: dusk };

/** The subjects of hotel pictures. Each can be drawn in any light. */
const subjects: Readonly<Record<string, (light: Light) => string>> = {
  // The windows are thick dashed lines, six rows in one path. The dash pattern starts afresh with
  // every row, which keeps the windows in columns. A dash of 14 and a gap of 10 from 234 to 350
  // give five windows, the last ending at 344, clear of the shaded side that starts at 352.
  tower: (light) =>
    scene(light, ({ sun: disk, glow, haze, far, mid, near, ground }) => [
      sun(disk, 150, 170, 28),
      clouds(haze, 60, 120, 430, 130),
      place(0, 300, 1, skyline(far, glow, '20,44,90 70,36,130 112,50,76 440,40,120 486,52,84 544,40,110')),
      shape(mid, 'M220 300V92H380V300zM236 92V78H364V92z'),
      shape(near, 'M352 92H380V300H352z', 0.5),
      dashes(glow, 12, '14 10', [114, 138, 162, 186, 210, 234].map((y) => `M234 ${y}H350`).join(''), 0.9),
      shape(near, 'M206 300V262H394V300zM196 262H404V254H196z'),
      dashes(glow, 22, '22 8', 'M216 282H390', 0.9),
      shape('url(#ground)', 'M0 298H600V400H0z'),
      dashes(glow, 3, '30 24', 'M0 352H600', 0.6),
      ...[60, 130, 470, 540].map((x) => place(x, 322, 0.9, palm(ground))),
    ]),
  // Both floors have six panes: a dash of 20 and a gap of 14 fit exactly six times into the 204
  // from 86 to 290. The near hills come after the house and hide the foot of its wall.
  resort: (light) =>
    scene(light, ({ sun: disk, glow, haze, far, mid, near, ground }) => [
      sun(disk, 430, 176, 32),
      clouds(haze, 70, 124, 300, 112),
      hills('haze', '0,236 160,214 320,238 600,226'),
      water(246),
      glitter(disk, 430, 262),
      treetops(far, -10, 276, 330, 40),
      shape(mid, 'M70 300V204H300V300z'),
      shape(near, 'M52 206Q120 196 140 156H230Q250 196 318 206z'),
      dashes(glow, 22, '20 14', 'M86 228H290M86 272H290', 0.9),
      line(near, 3, 'M70 248H300'),
      hills('near', '0,296 200,292 400,306 600,300'),
      shape('url(#ground)', 'M0 330Q300 300 600 338V400H0z'),
      place(350, 322, 1.9, palm(ground)),
      place(40, 330, 1.5, palm(ground)),
      ...[430, 490].map((x) => place(x, 326, 1, parasol(glow, ground))),
    ]),
  // The second villa is larger, lower and in the darker ground layer, so it seems closer than the
  // first. The terraces have to lie between the hills and the villas.
  villas: (light) =>
    scene(light, ({ sun: disk, glow, far, mid, near, ground }) => [
      sun(disk, 460, 150, 26),
      hills('haze', '0,200 130,150 260,206 420,164 600,204'),
      hills('far', '0,238 180,206 360,240 600,216'),
      treetops(far, -10, 262, 640, 44),
      hills('mid', '0,272 200,258 400,276 600,262'),
      terraces(glow, 280),
      place(170, 292, 0.9, villa(near, cream, glow)),
      place(410, 306, 1.25, villa(ground, cream, glow)),
      shape(jade, 'M250 338Q300 318 350 338Q356 352 300 354Q244 352 250 338z'),
      line(white, 2, 'M280 338h34M292 346h24', 0.7),
      shape('url(#ground)', 'M0 362Q300 344 600 366V400H0z'),
      place(560, 340, -1.6, palm(ground)),
      place(30, 380, 1.3, leaves(mid)),
    ]),
  // The pale shape on the ground is light falling out of the pavilion; it widens from 76 to 200
  // towards the viewer and has to come after the ground to be seen.
  heritage: (light) =>
    scene(light, ({ sun: disk, glow, haze, far, mid, near, ground }) => [
      sun(disk, 150, 160, 26),
      clouds(haze, 380, 122, 70, 112),
      treetops(haze, -20, 246, 660, 60),
      treetops(far, -40, 272, 690, 48),
      shape(mid, 'M60 296V238H540V296z', 0.6),
      place(300, 304, 1.7, pavilion(near, ground, cream)),
      ...[190, 300, 410].map((x) => disc(glow, x, 250, 6, 0.95)),
      shape('url(#ground)', 'M0 302H600V400H0z'),
      shape(glow, 'M262 312H338L400 400H200z', 0.25),
      place(70, 330, 1.4, palm(ground)),
      place(536, 330, -1.4, palm(ground)),
    ]),
  // The bulbs follow the wire by a simple slope instead of its curve. The wire hangs lowest at x
  // 300, at 196, half way between 178 and its control point 214, and the bulb there is at 196 as
  // well. At x 110 the bulb is at 187.4 and the wire near 184.7. With a radius of 5 the bulbs
  // still touch it.
  inn: (light) =>
    scene(light, ({ sun: disk, glow, haze, far, mid, near, ground }) => [
      sun(disk, 450, 140, 26),
      clouds(haze, 80, 118, 300, 128),
      treetops(far, -20, 262, 660, 52),
      place(300, 302, 1.9, shophouses([cream, glow, mid, glow], near, ground)),
      shape('url(#ground)', 'M0 300H600V400H0z'),
      line(near, 2, 'M60 178Q300 214 540 178'),
      ...[110, 190, 270, 350, 430, 500].map((x) => disc(amber, x, 196 - Math.abs(x - 300) / 22, 5)),
      place(56, 330, 1.2, palm(ground)),
    ]),
  // The parasols stand at 306, just behind the pool's far edge at 308. The pool widens from 480 to
  // the full 600 towards the viewer.
  pool: (light) =>
    scene(light, ({ sun: disk, glow, haze, far, mid, near, ground }) => [
      sun(disk, 300, 170, 30),
      clouds(haze, 70, 124, 440, 116),
      hills('haze', '0,240 200,228 400,242 600,232'),
      treetops(far, -20, 272, 660, 46),
      shape(mid, 'M0 264H600V300H0z'),
      shape('url(#near)', 'M0 286H600V400H0z'),
      shape('#7fcfd3', 'M60 308H540L600 392H0z'),
      line(white, 2.4, 'M150 326h80M330 322h60M230 350h110M90 364h70M410 358h90', 0.7),
      ...[110, 200, 400, 490].map((x) => place(x, 306, 1, parasol(glow, ground))),
      place(46, 312, 1.7, palm(near)),
      place(560, 312, -1.7, palm(near)),
    ]),
  view: (light) =>
    scene(light, ({ sun: disk, glow, haze, mid, near, ground }) => [
      sun(disk, 330, 178, 34),
      clouds(haze, 90, 124, 420, 132),
      hills('haze', '0,236 140,206 300,238 460,214 600,236'),
      water(250),
      glitter(disk, 330, 266),
      treetops(mid, -20, 316, 660, 50),
      // The balcony.
      shape(near, 'M0 322H600V330H0z'),
      dashes(near, 62, '4 20', 'M6 360H600'),
      shape(ground, 'M0 388H600V400H0z'),
      shape(cream, 'M0 0H40V400H0zM560 0H600V400H560z'),
      shape(glow, 'M40 20H84Q78 200 50 392H40zM560 20H516Q522 200 550 392H560z', 0.75),
    ]),
  'room-double': (light) => room(light, (colours) => [bed(colours, 430, 1)]),
  'room-twin': (light) => room(light, (colours) => [bed(colours, 364, 0.52), bed(colours, 522, 0.52)]),
  'room-suite': (light) =>
    room(light, (colours) => [bed(colours, 460, 0.92), place(150, 372, 1.3, sofa(jade, colours.ground))]),
  'room-villa': (light) =>
    room(light, (colours) => [
      // A net hangs from the posts of the bed.
      line(colours.near, 5, 'M316 326V112H562V326'),
      bed(colours, 440, 0.94),
      shape(white, 'M318 114H372Q350 210 322 318H318zM560 114H506Q528 210 556 318H560z', 0.8),
    ]),
  restaurant: (light) =>
    scene(light, (colours) => [
      ...wall(colours, 'M60 70H540V230H60z', 'M60 74H540V230H60zM220 74V230M380 74V230'),
      ...[140, 300, 460].map((x) => lamp(x, colours.ground)),
      ...[150, 300, 450].map((x) => place(x, 350, 1, table(colours))),
    ]),
  // The tile lines come before the furniture so that mirror, basin and bath hide them. The rim of
  // the bath, from 256 to 268, covers the tub's upper edge at 262.
  bathroom: (light) =>
    scene(light, (colours) => [
      ...wall(colours, 'M330 80H540V210H330z', 'M330 84H540V210H330zM435 84V210'),
      dashes(colours.haze, 2, '58 2', 'M0 260H600M0 300H600', 0.5),
      disc(colours.near, 160, 160, 60),
      disc('#eaf4f2', 160, 160, 53),
      shape(colours.mid, 'M70 262H250V274H70zM84 274H236V336H84z'),
      shape(white, 'M120 240H200Q198 262 180 264H140Q122 262 120 240z'),
      line(colours.ground, 4, 'M160 240V222H174'),
      shape(white, 'M300 262H560Q560 336 520 346H340Q300 336 300 262z'),
      shape(colours.haze, 'M292 256H568V268H292z'),
      line(colours.ground, 4, 'M536 256V226H518'),
      place(276, 346, 0.6, leaves(green)),
    ]),
};

/** Each subject in each light: "hotel-resort-evening". */
export const hotels: Record<string, () => string> = Object.fromEntries(
  Object.entries(subjects).flatMap(([subject, draw]) =>
    Object.entries(lights).map(([time, light]) => [`hotel-${subject}-${time}`, () => draw(light)]),
  ),
);

/** A light wall with a window, given by its opening and its frame, and the floor below. */
function wall({ sun: disk, haze }: Light, opening: string, frame: string): string[] {
  // The result is a list for the caller to spread at the start of its own pieces, since the wall
  // fills the whole picture. The view has fixed coordinates and the opening merely cuts a piece
  // out of it: the sun at 180,160 falls within the bedroom window, but outside the bathroom's,
  // which starts at 330. The frame follows to cover the cut edge.
  return [
    shape('#f7efe2', 'M0 0H600V400H0z'),
    cut(
      'view',
      opening,
      shape('url(#sky)', 'M0 0H600V300H0z'),
      sun(disk, 180, 160, 24),
      hills('haze', '0,206 150,186 300,208 450,190 600,204'),
      hills('mid', '0,226 200,216 400,230 600,218'),
    ),
    line(white, 7, frame),
    shape(haze, 'M0 336H600V400H0z'),
  ];
}

function room(light: Light, furniture: (light: Light) => string[]): string {
  // The rug lies before the furniture and the plant after it, so the bed stands on the one and
  // behind the other. Furniture has to stay clear of the curtains, which reach to x 280.
  return scene(light, (colours) => [
    ...wall(colours, 'M50 76H260V246H50z', 'M50 80H260V246H50zM155 80V246'),
    shape(colours.glow, 'M30 66H82Q74 186 54 300H30zM280 66H228Q236 186 256 300H280z'),
    shape(colours.mid, 'M230 372a180 18 0 0 1 360 0a180 18 0 0 1 -360 0z', 0.45),
    ...furniture(colours),
    place(24, 352, 0.8, leaves(green)),
  ]);
}

/** A bed seen from its foot, 260 wide at size 1. */
function bed({ near, far }: Light, x: number, size: number): string {
  // Only widths and sideways distances are scaled; the heights below are fixed, so a narrow bed is
  // as high as a wide one and stands on the same line.
  const wide = (value: number) => Math.round(value * size);
  // Half the width, rounded. For the twin beds at 0.52 it is 68, so the first ends at 432 and the
  // second starts at 454. The blanket sticks out 3 on both sides, which leaves 16 between them.
  const half = wide(130);
  // The rounded corners take 12 at both ends whatever the size, so a pillow has to be wider than
  // 24 after scaling.
  const pillow = (from: number, to: number) =>
    `M${x + wide(from)} 264Q${x + wide(from)} 236 ${x + wide(from) + 12} 234H${x + wide(to) - 12}Q${x + wide(to)} 236 ${x + wide(to)} 264z`;
  // A narrow bed gets one pillow: at 0.52 it is 84 wide. Two would be about 51 each, with nearly
  // half of that taken up by corners.
  const pillows = size < 0.7 ? pillow(-80, 80) : pillow(-104, -6) + pillow(6, 104);
  return (
    shape(
      far,
      `M${x - half + 8} 320V200Q${x - half + 8} 178 ${x - half + 30} 178H${x + half - 30}Q${x + half - 8} 178 ${x + half - 8} 200V320z`,
    ) +
    shape(white, pillows) +
    shape(
      '#fffaf0',
      `M${x - half} 334V276Q${x - half} 258 ${x - half + 20} 258H${x + half - 20}Q${x + half} 258 ${x + half} 276V334z`,
    ) +
    shape(green, `M${x - half - 3} 334V294H${x + half + 3}V334z`) +
    shape(near, `M${x - half - 3} 330H${x + half + 3}V348H${x - half - 3}z`)
  );
}

function sofa(cloth: string, dark: string): string {
  return (
    shape(cloth, 'M-62 -40Q-62 -56 -46 -56H46Q62 -56 62 -40V-8H-62z') +
    shape(dark, 'M-48 -32H48V-18H-48z', 0.25) +
    line(dark, 4, 'M-52 -6V2M52 -6V2')
  );
}

function villa(roof: string, wallColour: string, window: string): string {
  // The roof is drawn last because its eaves at -30 hang over the top of the wall at -34; they
  // reach 18 past it on both sides.
  return (
    shape(wallColour, 'M-44 -34H44V0H-44z') +
    shape(window, 'M-34 -26H-14V0H-34zM-6 -26H34V-6H-6z', 0.95) +
    shape(roof, 'M-62 -30Q-26 -40 -10 -72H10Q26 -40 62 -30z')
  );
}

function parasol(cloth: string, dark: string): string {
  return line(dark, 2.4, 'M0 0V-40') + shape(cloth, 'M-26 -34Q0 -62 26 -34z') + shape(dark, 'M4 -6H34V0H4z');
}

function lamp(x: number, dark: string): string {
  // The shade's curve rises half way to its control point, from 130 to 111, so the cord that ends
  // at 112 just meets it. The lamp hangs from the top edge of the picture and takes its x directly
  // instead of going through place.
  return line(dark, 2, `M${x} 0V112`) + shape(amber, `M${x - 20} 130Q${x} 92 ${x + 20} 130z`);
}

function table({ ground, near }: Light): string {
  // Chairs come first and the white top after them. The glasses are centred at -60, a little above
  // the tabletop at -58, and the feet are at 0 for place to set on the floor.
  return (
    shape(
      near,
      'M-70 -44H-58V0H-64V-18H-76V0H-82V-78H-76V-30H-70zM70 -44H58V0H64V-18H76V0H82V-78H76V-30H70z',
    ) +
    shape(white, 'M-52 -58H52L46 -40H-46z') +
    line(ground, 5, 'M0 -40V0M-18 0H18') +
    shape(green, 'M-5 -58Q0 -84 5 -58z') +
    disc(amber, -26, -60, 5) +
    disc(amber, 26, -60, 5)
  );
}
