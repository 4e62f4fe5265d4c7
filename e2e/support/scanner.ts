import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { LaunchOptions } from '@playwright/test';
import encodeQR from 'qr';
import { findBrowser } from '../../scripts/browser.ts';

/** A merchant's pass that the airline knows. */
export const passId = 'PERK-KOPI';

/** Starts a browser whose camera sees the pass: `test.use({ launchOptions: seesPass() })`. */
export const seesPass = (): LaunchOptions => ({
  executablePath: findBrowser(),
  args: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${filmOf(passId)}`],
});

/** One picture of a QR code, in the raw film format that the browser can show as its camera. */
function filmOf(text: string): string {
  const [width, height, scale] = [640, 480, 10];
  const code = encodeQR(text, 'raw', { border: 4 });
  const [left, top] = [width, height].map((length) => (length - code.length * scale) / 2) as [number, number];
  const light = Buffer.alloc(width * height).map((_, at) => {
    const [x, y] = [(at % width) - left, Math.floor(at / width) - top];
    return code[Math.floor(y / scale)]?.[Math.floor(x / scale)] ? 16 : 235;
  });
  const colourless = Buffer.alloc((width * height) / 2, 128);
  const file = join(tmpdir(), `navira-camera-${process.pid}.y4m`);
  const head = `YUV4MPEG2 W${width} H${height} F10:1 C420jpeg\nFRAME\n`;
  writeFileSync(file, Buffer.concat([Buffer.from(head), light, colourless]));
  return file;
}
