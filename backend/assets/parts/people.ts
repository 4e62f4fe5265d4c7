import { skin } from './paint.ts';
import { line, shape } from './pen.ts';

/** Someone who stands and looks into the distance, 74 high, in trousers or a skirt. */
export function traveller(coat: string, dark: string, face: string, skirt = false): string {
  return (
    line(dark, 5, skirt ? 'M-4 -14V-2M4 -14V-2' : 'M-4 -30L-5 -2M4 -30L5 -2') +
    shape(coat, skirt ? 'M-8 -54Q0 -58 8 -54L15 -14H-15z' : 'M-10 -54Q0 -58 10 -54L9 -26H-9z') +
    line(coat, 5, 'M-9 -52L-13 -34M9 -52L13 -34') +
    shape(face, 'M-3 -60h6v6h-6z') +
    shape(
      dark,
      skirt
        ? 'M-8 -65a8 8 0 0 1 16 0Q9 -56 10 -50H-10Q-9 -56 -8 -65z'
        : 'M-7 -64a7 8 0 1 1 14 0a7 7 0 1 1 -14 0z',
    )
  );
}

/** A suitcase with its handle drawn out, 44 high. */
export function suitcase(colour: string, dark: string): string {
  return (
    line(dark, 2, 'M-5 -28V-44H5V-28') +
    `<rect x="-11" y="-30" width="22" height="27" rx="4" fill="${colour}"/>` +
    line(dark, 1.6, 'M-4 -25V-8M4 -25V-8', 0.5) +
    shape(dark, 'M-8 -3h4v3h-4zM4 -3h4v3h-4z')
  );
}

/** A backpack on the back of a traveller who stands in the same place. */
export function backpack(colour: string, dark: string): string {
  return `<rect x="-9" y="-55" width="18" height="26" rx="6" fill="${colour}"/>${line(dark, 1.6, 'M-6 -40H6M-4 -35H4')}`;
}

/** Someone who runs to the right, 78 high. */
export function runner(shirt: string, dark: string): string {
  return (
    line(dark, 6, 'M-2 -32L14 -22L6 -4L12 -2M-4 -32L-12 -16L-30 -18L-32 -12') +
    line(shirt, 13, 'M2 -54L-2 -38') +
    line(skin, 5, 'M4 -56L14 -44L26 -50M0 -56L-14 -50L-16 -38') +
    shape(dark, 'M1 -69a7.5 7.5 0 1 1 15 0a7.5 7.5 0 1 1 -15 0z')
  );
}
