/*
 * Draws a sample letter as an SVG sheet, with a title, a list of fields, a stamp and a signature.
 * The field names are real text, while the values and the body are grey bars.
 */
import { deepGreen, green, ink, white } from '../parts/paint.ts';
import { box, disc, line, picture } from '../parts/pen.ts';

const grey = '#55635a';
const stampBlue = '#2f5fa8';

/**
 * The x position comes in through style, together with the anchor; without it the text would start
 * at the left edge. Text goes into the markup as it is, so it must not contain characters such as
 * & or <.
 */
function words(y: number, size: number, fill: string, text: string, style: string): string {
  return `<text y="${y}" font-family="system-ui,sans-serif" font-size="${size}" fill="${fill}" ${style}>${text}</text>`;
}

/** A stamped letter on a sheet of A4. It is shown for every upload, since the airline keeps no files. */
function letter(title: string, inEnglish: string, fields: readonly string[]): () => string {
  // Fields are 36 apart: the fourth has its text at 270 and its bar at 260. Five fit above the
  // body lines at 330; a sixth would land at 342, among them. Bar widths go 200, 160, 120 and
  // start again. The final replace changes the first svg tag and sets a size of twice the
  // drawing's 420 by 594.
  const centred = 'x="210" text-anchor="middle"';
  return () =>
    picture(
      '0 0 420 594',
      box(white, [0, 0, 420, 594]),
      box(green, [0, 0, 420, 10]),
      words(72, 20, deepGreen, title, `${centred} font-weight="700"`),
      words(94, 13, grey, inEnglish, centred),
      line('#e3e8e4', 2, 'M44 118H376'),
      ...fields.flatMap((field, place) => [
        words(162 + place * 36, 13, ink, field, 'x="44"'),
        box('#dfe5e0', [170, 152 + place * 36, 200 - (place % 3) * 40, 11], 5),
      ]),
      line('#e9eeea', 9, 'M48 330H372M48 354H372M48 378H260'),
      disc(stampBlue, 262, 484, 46, 0.1),
      line(stampBlue, 2.5, 'M216 484a46 46 0 1 0 92 0a46 46 0 1 0 -92 0', 0.6),
      words(489, 14, stampBlue, 'CONTOH', 'x="262" text-anchor="middle" font-weight="700" opacity=".7"'),
      line(ink, 2, 'M290 520q22 -52 28 -30t-10 34q24 -34 30 -18t16 -4t20 2'),
      line('#c9d2cb', 1, 'M270 540H376'),
    ).replace('<svg', '<svg width="840" height="1188"');
}

export const documents: Record<string, () => string> = {
  'health-certificate': letter('Surat Keterangan Sehat', 'Health certificate', [
    'Nama',
    'Tanggal lahir',
    'Tanggal periksa',
    'Hasil',
  ]),
  'travel-order': letter('Surat Perjalanan Dinas', 'Travel order', ['Nama', 'Jabatan', 'Tujuan', 'Tanggal']),
};
