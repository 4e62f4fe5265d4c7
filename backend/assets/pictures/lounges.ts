/*
 * Builds round-cornered logos of 48 by 48. `mark` fixes a colour and the strings of a sign, and
 * returns a function that assembles the picture only when called.
 */
import { amber, green, white } from '../parts/paint.ts';
import { box, disc, line, picture, shape } from '../parts/pen.ts';

/** A lounge's logo: a white armchair on the lounge's colour, and a sign that suits its name. */
function mark(colour: string, ...sign: string[]): () => string {
  // Later parts cover earlier ones, so the chair lies over the sign. The signs keep their points
  // at a height of 22 or above, clear of the chair's top at 24.5.
  return () =>
    picture(
      '0 0 48 48',
      box(colour, [0, 0, 48, 48], 12),
      ...sign,
      shape(white, 'M9 27q0-2.5 2.5-2.5t2.5 2.5v4h20v-4q0-2.5 2.5-2.5t2.5 2.5v9q0 2-2 2H11q-2 0-2-2z'),
      line(white, 2.4, 'M14 39v2M34 39v2'),
    );
}

export const lounges: Record<string, () => string> = {
  'lounge-halcyra': mark('#0f6b78', shape('#8fd6d2', 'M12 9Q22 10 25 18Q29 11 37 9Q35 20 25 22Q14 20 12 9z')),
  'lounge-concordia': mark('#3b5a9a', line(amber, 2.6, 'M14 22V17A10 10 0 0 1 34 17V22M24 7V22')),
  'lounge-dazedar': mark(
    '#b4462b',
    disc(amber, 24, 16, 6),
    line(amber, 2.2, 'M24 5V7M13 16H11M37 16H35M16 8L17 9M32 8L31 9'),
  ),
  'lounge-skyvale': mark(green, shape('#9fdcb6', 'M10 22Q20 8 38 7Q36 20 22 22z')),
};
