import { place, shape, symmetric } from './pen.ts';

/** A dome with its finial, as wide as it is high. */
export function dome(lit: string, shade: string, x: number, y: number, size: number): string {
  return place(x, y, size / 40, symmetric(lit, '0,-46 1,-38 3,-33,12,-27 24,-18,18,0', shade));
}

/** A minaret, 150 high, with two galleries. */
export function minaret(wall: string, shade: string, cap = wall): string {
  return (
    symmetric(wall, '3.5,-128 3.5,-108 7,-106 7,-102 4.5,-99 4.5,-62 8,-60 8,-56 5.5,-53 6.5,0', shade) +
    symmetric(cap, '0,-150 0.8,-140 6,-136,4,-127')
  );
}

/** A wall with pointed arches in shadow, `count` of them. */
export function arches(wall: string, shade: string, width: number, height: number, count: number): string {
  const step = width / count;
  const open = Array.from(
    { length: count },
    (_, index) =>
      `M${Math.round((index - count / 2) * step + step * 0.2)} 0v${-Math.round(height * 0.45)}q${step * 0.3} ${-step * 0.5} ${step * 0.6} 0V0z`,
  ).join('');
  return shape(wall, `M${-width / 2} 0v${-height}h${width}V0z`) + shape(shade, open);
}

/** A great white parasol that shades a mosque's court. */
export function parasol(cloth: string, shade: string): string {
  return (
    shape(shade, 'M-1.5 0V-34H1.5V0z') +
    shape(cloth, 'M-26 -44Q-8 -42 0 -26Q8 -42 26 -44L0 -50z') +
    shape(shade, 'M-26 -44Q-8 -42 0 -26V-34Q-10 -44 -26 -44z', 0.4)
  );
}
