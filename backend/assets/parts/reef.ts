import { line, shape } from './pen.ts';

/** A fish that swims to the right, 26 long. */
export function fish(body: string, stripe: string): string {
  return (
    shape(body, 'M-13 -7L-6 -2Q4 -10 13 0Q4 10 -6 2L-13 7Q-10 0 -13 -7z') +
    shape(stripe, 'M0 -6Q3 0 0 6Q-3 5 -4 3Q-2 0 -4 -3z')
  );
}

/** A turtle that glides to the right, 60 long. */
export function turtle(shell: string, limbs: string): string {
  return (
    shape(
      limbs,
      'M14 -8Q34 -16 40 -8Q36 0 20 0zM10 4Q6 24 -8 30Q-10 16 -2 4zM10 -10Q14 -26 4 -32Q-4 -20 0 -8zM-20 -2Q-36 2 -38 10Q-26 10 -16 4z',
    ) +
    shape(shell, 'M-26 0Q-14 -20 8 -16Q24 -12 24 -2Q12 12 -8 10Q-22 8 -26 0z') +
    line(limbs, 1.4, 'M-14 -4L-2 -10L10 -8M-2 -10L0 6M10 -8L14 4', 0.7)
  );
}

/** Corals of three kinds on a rock, about 150 wide. */
export function corals(branch: string, dome: string, fan: string): string {
  return (
    line(branch, 6, 'M-50 0V-30M-50 -14L-64 -28V-40M-50 -20L-38 -34V-46M-50 -30L-54 -48M-64 -30L-74 -38') +
    shape(dome, 'M-20 2a26 24 0 0 1 52 0z') +
    line(branch, 1.5, 'M-12 0Q-8 -14 4 -19M4 0V-22M20 0Q18 -14 8 -20', 0.5) +
    shape(fan, 'M58 2Q30 -22 40 -52Q56 -66 74 -54Q90 -30 64 2z') +
    line(dome, 1.4, 'M60 0Q50 -24 48 -46M61 0V-52M62 0Q74 -24 74 -44', 0.6)
  );
}
