/*
 * Draws the pictures for meals and gifts as seen from above, on a square of coloured cloth. Most
 * entries fill a plate or a bowl with ready-made food and add a few shapes of their own, and on
 * lays the result on its cloth. The food is turned into markup while the table is built, at load;
 * calling an entry just puts cloth and food together into one picture. Within a plate, as on the
 * cloth, later pieces lie on top of earlier ones.
 */
import {
  beef,
  blossom,
  bowl,
  cup,
  drumstick,
  egg,
  leaf,
  noodles,
  plate,
  rice,
  satay,
  springRoll,
  tomato,
} from '../parts/food.ts';
import { amber, coral, cream, green, ink, paleGreen, white } from '../parts/paint.ts';
import { box, disc, fullBleed, line, shape } from '../parts/pen.ts';

/** A dish or a gift as it lies on the table, on a cloth of the given colour. */
function on(cloth: string, ...things: string[]): () => string {
  // The view runs from -80 to 80 both ways, so 0,0 is the middle of the table and a drawing
  // centred on its own origin needs no moving. The cloth fills the whole view and has to come
  // first, or it would cover the food.
  return () => fullBleed('-80 -80 160 160', shape(cloth, 'M-80 -80H80V80H-80z'), ...things);
}

/**
 * The four cloths. These colours have to stand above the table below, since its calls to on read
 * them while the module loads; further down they would not be initialised yet.
 */
const [mint, sand, rose, blue] = ['#dff0e3', '#f7e7cd', '#f8ded2', '#d6ecef'];
/**
 * Food colours that several dishes share, and not only for the food they are named after. The
 * first also fills the glass of juice, the second colours the dip of the spring rolls and the
 * middle of the fruit plate, and the third is the rim of the cake. A change for one dish shows in
 * the others, while dish-chilli has reds of its own and stays as it is.
 */
const [carrot, chilli, peanut] = ['#f2a03d', '#c23b22', '#8a4a22'];

/**
 * Paths such as M-22 -20v0 have no length. With round line ends SVG paints them as dots as wide as
 * the stroke, so width 18 gives the bear ears 18 across; with flat ends nothing would appear. The
 * cake has eight such dots on a circle of 27, where 19 is 27 times the cosine of 45 degrees. The
 * circle in the juice ends .1 beside its start, because an arc back to its exact start is not
 * drawn. The faint ink boxes under chocolates and pouch are shadows, 2 to the right and 6 down.
 */
export const dishes: Record<string, () => string> = {
  'dish-fried-rice': on(
    mint,
    plate(rice(-4, 6, 1.4, '#e9b872'), egg(2, -10), leaf(-36, 18, 30), leaf(-34, 24, 70), tomato(30, 18)),
  ),
  'dish-rendang': on(
    sand,
    plate(rice(-16, -2, 1.15), beef(18, 4), leaf(-30, 26, 10), leaf(-24, 32, -14, paleGreen)),
  ),
  'dish-chicken': on(mint, plate(rice(-18, -6, 1.1), drumstick(14, 8), leaf(-34, 22, 20), tomato(-8, 30))),
  'dish-pasta': on(
    rose,
    plate(
      noodles('#f0c96e'),
      shape('#d9593c', 'M-16 -2Q-12 -20 6 -16Q22 -12 16 4Q8 16 -6 12Q-18 10 -16 -2z'),
      disc('#a9402a', -4, -4, 5),
      disc('#a9402a', 7, 2, 5),
      leaf(-2, -8, 10),
      leaf(-2, -8, 150),
    ),
  ),
  'dish-noodles': on(
    sand,
    bowl('#f3d9a0', noodles('#e0a94f'), egg(16, 12), leaf(-30, -14, 20), leaf(-26, -6, 60), tomato(-20, 20)),
  ),
  'dish-vegetarian': on(
    mint,
    plate(
      rice(0, -16),
      leaf(-36, 6, 10),
      leaf(-36, 12, 50, paleGreen),
      leaf(-30, 22, 20),
      shape(carrot, 'M8 10l22 -6l4 8l-22 8zM8 22l20 -6l4 7l-20 8z'),
      tomato(-4, 26),
      line('#ecd2a0', 13, 'M36 -6v0M30 -20v0'),
    ),
  ),
  'dish-fish': on(
    blue,
    plate(
      shape('#6f9fae', 'M-38 0Q-14 -24 22 -6L38 -16Q34 0 38 16L22 6Q-14 24 -38 0z'),
      shape('#a9ccd6', 'M-30 0Q-10 -14 16 -3Q-10 4 -30 0z'),
      disc(ink, -25, -3, 2.4),
      leaf(-10, 34, -10),
      shape('#f7d94c', 'M8 -28a12 12 0 0 1 20 12z'),
    ),
  ),
  'dish-satay': on(
    sand,
    plate(
      satay(-2, -20),
      satay(0, -4),
      satay(2, 12),
      shape(peanut, 'M-6 34a14 9 0 0 1 28 0a14 9 0 0 1 -28 0z'),
      leaf(-38, 22, 10),
    ),
  ),
  'dish-soup': on(
    mint,
    bowl(
      '#f2c666',
      disc('#fff3df', -14, -10, 12),
      disc('#fff3df', 12, -16, 10),
      leaf(2, 12, 20),
      leaf(-24, 16, -10, paleGreen),
      tomato(18, 8),
      line('#fff3cf', 3, 'M-34 4Q-30 22 -14 32'),
    ),
  ),
  // Rice in the shape of a bear.
  'dish-children': on(
    blue,
    plate(
      line('#fffaf0', 18, 'M-22 -20v0M22 -20v0'),
      rice(0, 0, 1.3),
      line(ink, 5, 'M-9 -2v0M9 -2v0'),
      shape(coral, 'M-4 5h8l-4 5z'),
      shape(carrot, 'M-38 24l14 -4l2 7l-14 4z'),
      leaf(18, 34, -20),
    ),
  ),
  'dish-spring-rolls': on(
    rose,
    plate(
      springRoll(-2, -20),
      springRoll(-2, -2),
      springRoll(-2, 16),
      shape(chilli, 'M10 32a13 9 0 0 1 26 0a13 9 0 0 1 -26 0z'),
      leaf(-38, -18, -30),
    ),
  ),
  'dish-fruit': on(
    mint,
    plate(
      shape('#3a9a58', 'M-34 -4A34 34 0 0 1 -2 -34L-1 -39A38 38 0 0 0 -40 -4z'),
      shape(coral, 'M-34 -4A34 34 0 0 1 -2 -34L-4 -8z'),
      shape('#f7b733', 'M6 -30Q36 -26 34 4L8 0zM-30 8Q-20 34 4 34L0 8z'),
      disc('#8fc46a', 18, 20, 13),
      disc('#f4f7dc', 18, 20, 5),
      disc(chilli, -12, 4, 6),
    ),
  ),
  'dish-salad': on(
    mint,
    bowl(
      '#cfe8c0',
      leaf(-30, -4, -10),
      leaf(-26, 12, 20, paleGreen),
      leaf(-4, -16, -40),
      leaf(2, 10, 10, paleGreen),
      leaf(8, 24, -20),
      leaf(10, -10, 30),
      tomato(-12, 2),
      tomato(22, 4),
      tomato(-2, 28),
      disc('#f7f0dc', 8, -26, 6),
    ),
  ),
  'dish-pickles': on(
    sand,
    bowl(
      '#e9f2c6',
      shape(carrot, 'M-24 -20l16 -4l2 6l-16 4zM-24 -4l16 -4l2 6l-16 4zM-24 12l16 -4l2 6l-16 4z'),
      shape('#8fc46a', 'M2 -24l18 4l-2 6l-18 -4zM2 -8l18 4l-2 6l-18 -4zM2 8l18 4l-2 6l-18 -4z'),
      disc(chilli, -4, 26, 5),
      disc(chilli, 24, -14, 5),
    ),
  ),
  'dish-chilli': on(
    rose,
    bowl(
      '#d9593c',
      shape('#a92f1b', 'M-26 -6q14 -14 34 -8q-12 14 -34 8zM-8 18q16 -12 34 -2q-16 12 -34 2z'),
      line('#f7d9a0', 8, 'M-12 8v0M10 2v0M2 -22v0'),
      leaf(12, -8, -30),
    ),
  ),
  'dish-cake': on(
    rose,
    plate(
      disc(peanut, 0, 0, 42),
      disc('#fff3df', 0, 0, 36),
      line(coral, 12, 'M0 -27v0M19 -19v0M27 0v0M19 19v0M0 27v0M-19 19v0M-27 0v0M-19 -19v0'),
      line(green, 5, 'M0 -5V8'),
      disc(amber, 0, -11, 4),
    ),
  ),
  'dish-ice-cream': on(
    blue,
    bowl(
      '#fff3df',
      disc('#f4b6a0', -14, -8, 17),
      disc('#c9e6c0', 15, -6, 16),
      disc('#8a5a3a', 2, 16, 16),
      line(white, 3, 'M-22 -14q4 -6 10 -6M8 -14q4 -4 8 -4M-6 12q3 -5 8 -5'),
    ),
  ),
  'dish-chocolates': on(
    sand,
    box(ink, [-46, -40, 96, 90], 10, 0.1),
    box(green, [-48, -46, 96, 90], 10),
    box('#fff3df', [-41, -39, 82, 76], 5),
    line('#6b3a1e', 19, 'M-26 -23v0M26 -1v0M0 21v0'),
    line('#a9683a', 19, 'M0 -23v0M-26 -1v0M26 21v0'),
    line('#ecd2a0', 19, 'M26 -23v0M0 -1v0M-26 21v0'),
  ),
  'dish-juice': on(
    sand,
    cup(
      carrot,
      line('#ffd79a', 2, 'M0 -16V16M-16 0H16M-11 -11L11 11M11 -11L-11 11M0 -16a16 16 0 1 0 .1 0'),
      line(green, 5, 'M8 -6L30 -34'),
      leaf(-24, -14, -40),
    ),
  ),
  'dish-coffee': on(
    mint,
    cup('#8a5530', shape(cream, 'M0 14Q-18 2 -14 -9Q-8 -16 0 -7Q8 -16 14 -9Q18 2 0 14z')),
  ),
  'dish-yellow-rice': on(
    rose,
    plate(rice(-14, -14, 1.15, '#f5cf4f'), drumstick(18, 14), egg(-18, 22), leaf(14, -24, 10)),
  ),
  'dish-coconut-rice': on(blue, plate(rice(14, -12, 1.15), beef(-18, 6), egg(16, 24), leaf(-34, -16, -20))),
  'dish-fried-noodles': on(
    mint,
    plate(disc('#e8bd78', 0, 1, 35), noodles('#b8732f'), egg(14, -14), leaf(-34, 20, 20), tomato(24, 22)),
  ),
  'dish-small-noodles': on(
    blue,
    bowl('#fff3df', noodles('#f0c96e'), drumstick(4, -6), tomato(-20, 20), tomato(-4, 28)),
  ),
  'dish-peanut-salad': on(
    rose,
    plate(
      leaf(-14, -2, 200),
      leaf(-12, -8, 240, paleGreen),
      leaf(-4, -12, 280),
      leaf(-14, 6, 170, paleGreen),
      line(green, 4, 'M6 -34L26 -16M12 -38L32 -20'),
      shape(carrot, 'M18 -6l22 -4l1 6l-22 5zM18 4l22 0l0 6l-22 1z'),
      box('#e3b873', [-24, 16, 16, 16], 3),
      box('#ecd2a0', [-6, 22, 16, 16], 3),
      shape(
        '#b8732f',
        'M-20 0Q-22 -16 -6 -16Q2 -24 12 -14Q26 -10 20 4Q22 18 6 16Q-4 24 -12 14Q-24 12 -20 0z',
      ),
      line('#ecd2a0', 3, 'M-9 -6l2 1M4 -10l2 1M10 2l2 -1M-2 3l2 1M-8 9l1 -1'),
      tomato(25, 24),
    ),
  ),
  'dish-chicken-salad': on(
    sand,
    bowl(
      '#cfe8b8',
      ...[20, 110, 200, 290].map((turn) => leaf(0, 0, turn)),
      line('#d9a35c', 9, 'M-26 -14L-8 -22M-24 2L-4 -8M-18 18L0 8'),
      egg(20, 10),
      tomato(14, -22),
    ),
  ),
  'gift-flowers': on(
    rose,
    shape(paleGreen, 'M-30 -6L0 56L30 -6z'),
    shape('#fffaf0', 'M-24 6L0 58L24 6Q0 22 -24 6z'),
    blossom(-22, -18, coral),
    blossom(20, -20, amber),
    blossom(0, -34, white),
    blossom(-4, -8, '#f4a07f'),
    blossom(30, 0, white),
    blossom(-34, 2, amber),
    line(green, 4, 'M-9 34H9'),
  ),
  'gift-pouch': on(
    sand,
    box(ink, [-50, -26, 104, 66], 14, 0.1),
    box('#1d7c92', [-52, -32, 104, 66], 14),
    shape('#bfe5dc', 'M-33 -10q10 12 0 24q-10 -12 0 -24zM11 -10q10 12 0 24q-10 -12 0 -24z'),
    shape(amber, 'M-11 -10q10 12 0 24q-10 -12 0 -24zM33 -10q10 12 0 24q-10 -12 0 -24zM34 -22h12v8h-12z'),
    line('#06303c', 3, 'M-46 -18H30'),
  ),
};
