// Replaces the default icon and splash screen of a new native project with the app's own.
import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { png } from '../backend/assets/png.ts';

const icon = readFileSync('src/static/icons/navira.svg', 'utf8');
/** Both systems cut an icon to their own shape. */
const square = icon.replace(/ rx="\d+"/, '');
const round = icon.replace(/ rx="\d+"/, ' rx="256"');

/** Draws each picture of a new project in the size that it has there. */
export async function drawPictures(folder: string): Promise<void> {
  for (const file of globSync(`${folder}/**/{ic_launcher,AppIcon,splash}*.png`, {
    exclude: ['**/public/**'],
  })) {
    const header = readFileSync(file);
    const [width, height] = [header.readUInt32BE(16), header.readUInt32BE(20)];
    writeFileSync(file, await png(drawing(file, width, height), width));
  }
}

function drawing(file: string, width: number, height: number): string {
  if (/_foreground|AppIcon/.test(file)) return square;
  if (file.includes('_round')) return round;
  if (file.includes('ic_launcher')) return icon;
  const size = Math.min(width, height) / 4;
  const placed = round.replace(
    '<svg',
    `<svg x="${(width - size) / 2}" y="${(height - size) / 2}" width="${size}" height="${size}"`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}"><path fill="#008c3c" d="M0 0h${width}v${height}H0z"/>${placed}</svg>`;
}
