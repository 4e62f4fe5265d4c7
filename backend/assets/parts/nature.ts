import { disc, line, round, shape } from './pen.ts';

/** The sun with the rings of its glow. */
export function sun(colour: string, x: number, y: number, radius: number): string {
  const ring = (size: number, opacity: number) => disc(colour, x, y, round(radius * size), opacity);
  return ring(2.7, 0.13) + ring(1.7, 0.22) + ring(1, 1);
}

/** Flat clouds; each pair of numbers is where one begins. */
export function clouds(colour: string, ...xy: readonly number[]): string {
  let path = '';
  for (let at = 0; at < xy.length; at += 2) path += `M${xy[at]} ${xy[at + 1]}h74m-44 11h62`;
  return line(colour, 8, path, 0.55);
}

/** A mountain of fire with gullies down its shaded side. */
export function volcano(lit: string, shade: string, width: number, height: number): string {
  const at = (x: number, y: number) => `${round(x * width)} ${round(-y * height)}`;
  const left = `M${at(-0.06, 1)}Q${at(-0.15, 0.42)} ${at(-0.5, 0)}`;
  return (
    shape(
      lit,
      `${left}H${width / 2}Q${at(0.15, 0.42)} ${at(0.055, 1.02)}L${at(0.02, 0.96)}L${at(-0.02, 0.98)}z`,
    ) +
    shape(
      shade,
      `${left}H${round(width * 0.09)}L${at(0.02, 0.3)}L${at(0.045, 0.36)}L${at(0, 0.55)}L${at(0.03, 0.6)}L${at(0, 0.8)}L${at(0.01, 0.965)}L${at(-0.02, 0.98)}z`,
    )
  );
}

/** Smoke that drifts from a crater at (0, 0). */
export function plume(colour: string): string {
  return shape(
    colour,
    'M-5 2Q-12 -10 -2 -18Q-8 -34 10 -36Q12 -54 32 -50Q46 -66 62 -54Q84 -58 88 -44Q72 -48 64 -40Q50 -44 42 -34Q30 -36 24 -24Q12 -24 12 -12Q4 -8 6 2z',
    0.75,
  );
}

/** A coconut palm, 72 high, leaning to the right. */
export function palm(colour: string): string {
  return (
    line(colour, 2.8, 'M0 0Q0 -30 9 -50') +
    shape(
      colour,
      'M9 -50Q22 -66 37 -48Q24 -56 9 -50Q27 -54 33 -34Q22 -47 9 -50Q19 -42 17 -26Q11 -38 9 -50Q2 -42 -3 -30Q-1 -45 9 -50Q-6 -51 -15 -38Q-10 -55 9 -50Q-4 -62 -18 -54Q-5 -70 9 -50Q7 -68 20 -72Q12 -62 9 -50z',
    )
  );
}

/** Large leaves that frame a scene at its left corner, growing from (0, 0). */
export function leaves(colour: string): string {
  return shape(
    colour,
    'M-10 10Q-6 -40 34 -72Q34 -30 4 10zM-4 10Q24 -30 74 -34Q56 0 10 14zM-12 10Q-26 -46 2 -96Q20 -50 0 10zM0 12Q46 -10 92 12z',
  );
}

/** Light that dances on the water. */
export function glitter(colour: string, x: number, y: number): string {
  return line(colour, 2.4, `M${x - 32} ${y}h64m-46 8h50m-66 8h36m0 9h28m-42 10h16`, 0.75);
}

export function birds(colour: string, x: number, y: number): string {
  return line(
    colour,
    1.8,
    `M${x} ${y}q5 -5 9 0q5 -5 9 0m8 -12q4 -4 7 0q4 -4 7 0m-6 18q3 -3 5 0q3 -3 5 0`,
    0.8,
  );
}

/** The tops of trees in a row, from `x` on, each about `size` wide. */
export function treetops(fill: string, x: number, y: number, length: number, size: number): string {
  const widths = [1, 0.7, 1.25, 0.85, 1.1, 0.6];
  let path = `M${x} ${y}`;
  for (let index = 0, done = 0; done < length; index++) {
    const width = round(size * (widths[index % widths.length] ?? 1));
    path += `a${round(width / 2)} ${round(width / 1.7)} 0 0 1 ${width} 0`;
    done += width;
  }
  return shape(fill, `${path}v${size}H${x}z`);
}

/** A palm of the dry islands, 84 high: one stem and a round head of fans. */
export function fanPalm(colour: string): string {
  let fans = '';
  for (let turn = 0; turn < 11; turn++) {
    const angle = Math.PI * (turn / 10) * 1.24 - Math.PI * 1.12;
    const tip = (spread: number, reach: number) =>
      `${round(Math.cos(angle + spread) * reach)} ${round(Math.sin(angle + spread) * reach - 64)}`;
    fans += `M0 -64L${tip(-0.13, 21)}L${tip(0, 25)}L${tip(0.13, 21)}z`;
  }
  return line(colour, 3, 'M0 0Q1 -34 0 -62') + shape(colour, fans);
}

/** A giant of the rain forest, 190 high. */
export function giantTree(trunk: string, crown: string): string {
  return (
    shape(trunk, 'M-16 0Q-5 -20 -5 -70V-150H5V-70Q5 -20 16 0z') +
    line(trunk, 3, 'M0 -130L-26 -154M0 -138L28 -158M0 -146L-8 -170') +
    shape(
      crown,
      'M-62 -146a17 15 0 0 1 12 -24a24 20 0 0 1 36 -16a26 20 0 0 1 42 8a18 16 0 0 1 30 16a13 11 0 0 1 2 20q-20 -10 -36 0q-22 -12 -42 0q-24 -8 -44 -4z',
    )
  );
}

/** An island that rises from the water and rests on its own waterline. */
export function island(lit: string, shade: string, width: number, height: number): string {
  const at = (x: number, y: number) => `${round(x * width)} ${round(-y * height)}`;
  return (
    shape(
      lit,
      `M${at(-0.5, 0)}Q${at(-0.34, 0.16)} ${at(-0.24, 0.6)}Q${at(-0.14, 1.12)} ${at(0, 0.96)}Q${at(0.1, 0.84)} ${at(0.2, 0.56)}Q${at(0.3, 0.6)} ${at(0.36, 0.3)}Q${at(0.42, 0.06)} ${at(0.5, 0)}z`,
    ) +
    shape(
      shade,
      `M${at(-0.5, 0)}Q${at(-0.34, 0.16)} ${at(-0.24, 0.6)}Q${at(-0.16, 1)} ${at(-0.06, 0.98)}Q${at(-0.1, 0.5)} ${at(0.06, 0.3)}Q${at(0, 0.1)} ${at(0.12, 0)}z`,
    )
  );
}

/** The rims of rice fields that climb a slope. */
export function terraces(colour: string, y: number): string {
  return line(
    colour,
    1.6,
    [0, 20, 42, 66].map((down) => `M0 ${y + down}q150 -18 300 ${down / 20}t300 -4`).join(''),
    0.45,
  );
}
