import { writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { encode } from 'uqr';
import { findBrowser } from '../scripts/browser.ts';
import { expect, test } from './support/test.ts';

const passId = 'PERK-KOPI';

/** One picture of a QR code, in the raw film format that the browser can show as its camera. */
function filmOf(text: string): string {
  const [width, height, scale] = [640, 480, 10];
  const { data, size } = encode(text, { border: 4 });
  const [left, top] = [(width - size * scale) / 2, (height - size * scale) / 2];
  const light = Buffer.alloc(width * height).map((_, at) => {
    const [x, y] = [(at % width) - left, Math.floor(at / width) - top];
    return data[Math.floor(y / scale)]?.[Math.floor(x / scale)] ? 16 : 235;
  });
  const colourless = Buffer.alloc((width * height) / 2, 128);
  const file = join(tmpdir(), `navira-camera-${process.pid}.y4m`);
  const head = `YUV4MPEG2 W${width} H${height} F10:1 C420jpeg\nFRAME\n`;
  writeFileSync(file, Buffer.concat([Buffer.from(head), light, colourless]));
  return file;
}

test.use({
  launchOptions: {
    executablePath: findBrowser(),
    args: ['--use-fake-device-for-media-stream', `--use-file-for-fake-video-capture=${filmOf(passId)}`],
  },
});

/** A native container whose only plugin opens the settings. The page notes that. */
async function putOnPhone(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const NativeSettings = { open: () => (document.documentElement.dataset['settings'] = 'opened') };
    Object.assign(window, {
      Capacitor: {
        isNativePlatform: () => true,
        isPluginAvailable: () => false,
        getPlatform: () => 'android',
        Plugins: { NativeSettings },
      },
    });
  });
}

test('a member’s phone reads a merchant’s code, once, and turns the camera off', async ({
  page,
  context,
  signInAs,
}) => {
  await signInAs('sari@skyvale.test');
  await context.grantPermissions(['camera']);
  await putOnPhone(page);
  await page.addInitScript(() => {
    const ask = navigator.mediaDevices.getUserMedia.bind(navigator.mediaDevices);
    navigator.mediaDevices.getUserMedia = async (wanted) => {
      const camera = await ask(wanted);
      Object.assign(window, { camera });
      return camera;
    };
  });
  const asked: (string | null)[] = [];
  page.on('request', (request) => {
    if (request.url().includes('GetClaimPerkPass'))
      asked.push(new URL(request.url()).searchParams.get('PerkPassId'));
  });

  await page.goto('/my-scan');
  await expect(page).toHaveURL('/my-scan/claimvaletreat');
  expect(asked).toEqual([passId]);
  expect(await page.evaluate('camera.active')).toBe(false);
});

test('a refused camera leads to the phone’s settings', async ({ page, signInAs }) => {
  await signInAs('sari@skyvale.test');
  await putOnPhone(page);
  await page.goto('/my-scan');
  await expect(page.locator('html')).toHaveAttribute('data-settings', 'opened');
  await expect(page.getByRole('heading', { name: 'Vale Treats' })).toBeVisible();
});

test('a browser says that it doesn’t scan, over the search', async ({ page, signInAs }) => {
  await signInAs('sari@skyvale.test');
  await page.goto('/my-scan');
  await expect(page).toHaveURL('/members/book');
  await expect(page.getByText('This feature only applicable on mobile apps.')).toBeVisible();
});

test('a home’s scanner says what it read where that is no address', async ({ page, context }) => {
  await context.grantPermissions(['camera']);
  await putOnPhone(page);
  await page.goto('/public/homecustomer');
  await page.getByRole('button', { name: 'My Scan' }).dblclick();
  await expect(page.locator('ion-alert')).toContainText(`${passId} is not a website URL`);
  await expect(page.locator('app-viewfinder')).toHaveCount(0);
});
