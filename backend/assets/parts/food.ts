/*
 * Builds the SVG markup for dishes out of small pieces, each returned as a string. Plates, bowls
 * and cups are centred on (0, 0) and take the food as further strings, so its coordinates count
 * from the middle of the dish. What comes later in a string is painted over what came before, so
 * the order of the pieces matters.
 */
import { amber, coral, ink, white } from './paint.ts';
import { disc, line, place, shape } from './pen.ts';

// Food as it lies on a plate, seen from above.

const basil = '#3a9a58';

/** A white plate, 124 wide, with its shadow on the table. */
export function plate(...food: string[]): string {
  return disc(ink, 2, 5, 62, 0.1) + disc(white, 0, 0, 62) + disc('#f1f5f1', 0, 0, 48) + food.join('');
}

export function bowl(content: string, ...food: string[]): string {
  return (
    disc(ink, 2, 5, 56, 0.1) +
    disc('#008638', 0, 0, 56) +
    disc('#04522a', 0, 0, 50) +
    disc(content, 0, 0, 47) +
    food.join('')
  );
}

export function cup(drink: string, ...more: string[]): string {
  return (
    disc(ink, 2, 5, 52, 0.1) +
    disc(white, 0, 0, 52) +
    disc('#e6eee8', 0, 0, 40) +
    line(white, 11, 'M26 26L42 42') +
    disc(white, 0, 0, 34) +
    disc(drink, 0, 0, 28) +
    more.join('')
  );
}

/**
 * The path starts at (0, 0), so the leaf turns about its tip, which stays at (x, y); the turn is
 * in degrees, clockwise.
 */
export function leaf(x: number, y: number, turn: number, colour = basil): string {
  return `<path fill="${colour}" transform="translate(${x} ${y})rotate(${turn})" d="M0 0Q6 -14 26 -12Q20 6 0 0z"/>`;
}

export function rice(x: number, y: number, size = 1, colour = '#fffaf0'): string {
  // The darker shape lies 3 lower and is painted first, so only its lower rim shows, as the shadow
  // of the mound.
  return place(
    x,
    y,
    size,
    shape('#ead9b8', 'M-24 6a24 20 0 0 1 48 0q-24 16 -48 0z'),
    shape(colour, 'M-24 3a24 20 0 0 1 48 0q-24 14 -48 0z'),
    line('#e6d3ae', 1.6, 'M-10 -6l4 2M2 -10l4 2M8 -1l4 2M-4 1l4 2'),
  );
}

export function egg(x: number, y: number): string {
  return (
    shape(white, `M${x - 17} ${y}q-2 -14 12 -15q16 -4 20 8q8 16 -8 19q-20 4 -24 -12z`) +
    disc('#f7b733', x, y, 7)
  );
}

export function drumstick(x: number, y: number): string {
  // The bone's two knobs are strokes of no length, which paint nothing but their line caps.
  return `<g transform="translate(${x} ${y})rotate(-30)">${
    line('#efdcb6', 6, 'M14 0H30M31 -3v0M31 3v0') +
    shape('#b9652f', 'M-20 0Q-18 -18 2 -14Q18 -10 20 0Q18 10 2 14Q-18 18 -20 0z') +
    line('#d98a4c', 3, 'M-10 -7Q0 -11 8 -7')
  }</g>`;
}

export function beef(x: number, y: number): string {
  return place(
    x,
    y,
    1,
    shape(
      '#7a3f1f',
      'M-18 0l6 -12l14 2l2 12l-12 8zM4 -8l14 -6l8 12l-10 10l-12 -4zM-4 10l14 -4l8 10l-12 8l-12 -4z',
    ),
    line('#b3703f', 2.4, 'M-9 -7l8 1M12 -7l6 4M2 12l8 0'),
  );
}

/** A skewer with three pieces of meat. */
export function satay(x: number, y: number): string {
  // The stick goes first, so that the meat covers it.
  return `<g transform="translate(${x} ${y})rotate(-18)">${
    line('#e2c48f', 2.4, 'M-40 0H34') + line('#a95a2b', 11, 'M-24 0H-20M-8 0H-4M8 0H12')
  }</g>`;
}

export function noodles(colour: string): string {
  return line(
    colour,
    4,
    'M-30 -8Q-14 -28 2 -10T32 -12M-32 4Q-12 -16 4 2T32 0M-28 16Q-10 -4 6 12T28 12M-18 26Q0 8 16 22',
  );
}

export function tomato(x: number, y: number): string {
  return disc(coral, x, y, 8) + disc('#f4a07f', x, y, 4.5);
}

export function springRoll(x: number, y: number): string {
  // The stroke runs from (x - 18, y + 7) to (x + 18, y - 7), which puts the middle of the roll at
  // (x, y).
  return line('#d9984a', 15, `M${x - 18} ${y + 7}l36 -14`) + line('#f0bf78', 3, `M${x - 14} ${y + 2}l24 -9`);
}

/** A flower with five petals. */
export function blossom(x: number, y: number, colour: string): string {
  // Five petals at steps of 72 degrees fill the circle; each is moved up by 8 and then turned
  // about the flower's middle.
  const petals = [0, 72, 144, 216, 288].map(
    (turn) => `<circle cy="-8" r="7" fill="${colour}" transform="rotate(${turn})"/>`,
  );
  // An amber heart would vanish among amber petals, so they get a brown one.
  return place(x, y, 1, ...petals, disc(colour === amber ? '#8a4a22' : amber, 0, 0, 4));
}
