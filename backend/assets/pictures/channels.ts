/*
 * Draws a square tile with up to four letters for a payment channel. The table fixes letters and
 * colour when the module loads, and the markup is built when an entry is called.
 */
import { white } from '../parts/paint.ts';
import { picture } from '../parts/pen.ts';

/** A tile with letters, since the real logos of banks, stores and wallets aren't ours to draw. */
function tile(letters: string, colour: string): () => string {
  // Longer names get smaller type: one letter 24, three letters 15. An empty name or one of five
  // letters has no size here. The baseline sits 0.36 of the size below the middle, 29.4 for size
  // 15, which centres capitals by eye.
  const size = [24, 19, 15, 12][letters.length - 1]!;
  return () =>
    picture(
      '0 0 48 48',
      `<rect width="48" height="48" rx="12" fill="${colour}"/>`,
      `<text x="24" y="${24 + size * 0.36}" text-anchor="middle" font-family="system-ui,sans-serif" font-size="${size}" font-weight="700" fill="${white}">${letters}</text>`,
    );
}

export const channels: Record<string, () => string> = {
  bni: tile('BNI', '#0f6b78'),
  klikbca: tile('BCA', '#1f56a3'),
  mandiri: tile('M', '#1d3a63'),
  permata: tile('P', '#2f6f4f'),
  indomart: tile('In', '#2a5db0'),
  sentramart: tile('Se', '#b4462b'),
  'warung-kita': tile('WK', '#8a5200'),
  linkaja: tile('LA', '#c0352f'),
  ovo: tile('OVO', '#553a99'),
  dana: tile('D', '#1675c1'),
  indodana: tile('iD', '#3f7d20'),
  gopay: tile('GP', '#0b7f99'),
  shopeepay: tile('SP', '#c8491f'),
};
