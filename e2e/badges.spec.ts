/*
 * Shows the QR code of one account to the scanner of another, in a browser whose camera plays a
 * file. filmCode photographs the code on the screen into FILM, so it has to run before a scanner
 * is opened; the same page then signs in as somebody else and scans it. The local platform holds
 * the data, plays the failures that a test asks for and records the requests that are compared at
 * the end.
 */
import { rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import config from '../playwright.config.ts';
import { expect, test } from './fixtures.ts';

const CONNECTIONS = '/demo/user/event-connections';

/** The browser's camera films this file. */
const FILM = join(tmpdir(), `camera-${process.pid}.mjpeg`);

// Chromium grants the camera without asking and plays FILM as its picture. These args replace any
// that the config has, since they come after the spread.
test.use({
  launchOptions: {
    ...config.use?.launchOptions,
    args: [
      '--use-fake-ui-for-media-stream',
      '--use-fake-device-for-media-stream',
      `--use-file-for-fake-video-capture=${FILM}`,
    ],
  },
});
test.afterAll(() => rm(FILM, { force: true }));

/**
 * Exact, as "Scan" would otherwise match "Open Scanner" too.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const cards = (page: Page) => page.locator('ov-user-badge-contact-card');
const scanBadge = (page: Page) => page.getByRole('button', { name: 'scan a badge' }).click();

/** Holds the code that is on the screen before the camera. */
async function filmCode(page: Page): Promise<void> {
  const code = page.getByRole('img', { name: 'Your QR code' });
  // The clip is measured in the viewport, so the code has to be scrolled into it first.
  await code.scrollIntoViewIfNeeded();
  const { x, y, width } = (await code.boundingBox())!;
  // A square of 320 pixels around the middle of the code, whose width stands for its height too. A
  // code 200 wide at (100, 200) has its middle at (200, 300) and is cut out from (40, 140), with a
  // margin of 60.
  const clip = {
    x: Math.round(x + width / 2) - 160,
    y: Math.round(y + width / 2) - 160,
    width: 320,
    height: 320,
  };
  await writeFile(FILM, await page.screenshot({ type: 'jpeg', quality: 95, clip }));
}

test("the code on the back of Bob's card adds him to Ann's cards", async ({ page, platform, signIn }) => {
  await signIn('bob@example.org', 'demo');
  await page.goto('/demo/user/business-cards');
  await button(page, 'Scan').click();
  await filmCode(page);

  await signIn('ann@example.org', 'demo');
  await page.reload();
  await button(page, 'Scan').click();
  await button(page, 'Open Scanner').click();

  await expect(page.getByText('Bob Castillo has been added to your business cards.')).toBeVisible();
  await button(page, 'Ok').click();
  await expect(button(page, 'Bob Castillo')).toBeAttached();
  const scans = platform.requests.filter(({ path }) => path.endsWith('/business-cards/scan/'));
  // One entry: the film goes on showing the code, yet it is sent once.
  expect(scans.map(({ query }) => query)).toEqual([{ code: 'BADGE-0002' }]);
});

test('a badge without a code is scanned by its address; only a refusal blames the code', async ({
  page,
  platform,
  signIn,
}) => {
  platform.data.people[1].badge_code = null;
  await signIn('bob@example.org', 'demo');
  await page.goto('/demo/user/badge');
  await expect(page.getByRole('heading', { name: 'Bob Castillo' })).toBeVisible();
  await filmCode(page);

  await signIn('ann@example.org', 'demo');
  await page.goto(CONNECTIONS);
  // A failure is used up by one scan: the 404 blames the code, the 500 shows the server's message,
  // and the third scan of the same film succeeds.
  platform.fail('GET', /badge-scanned/, 404);
  await scanBadge(page);
  await expect(page.getByText('This doesn’t seem like a delegate badge QR code')).toBeVisible();
  await button(page, 'Ok').click();

  platform.fail('GET', /badge-scanned/, 500);
  await scanBadge(page);
  await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();

  await scanBadge(page);
  await expect(page.getByText('Bob Castillo has been added to your contacts.')).toBeVisible();
  await expect(cards(page).first()).toContainText('Bob Castillo');
});

test('a refused camera is told, and one that is granted after closing is switched off', async ({
  page,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/user/badge');
  await filmCode(page);
  await page.goto(CONNECTIONS);
  // The object stays in the page, where later evaluate calls change what the replaced getUserMedia
  // reads. It is made after goto, which would throw it away.
  const camera = await page.evaluateHandle(() => {
    const { mediaDevices } = navigator;
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    const camera = {
      isRefused: true,
      grant: undefined as (() => void) | undefined,
      tracks: [] as MediaStreamTrack[],
    };
    mediaDevices.getUserMedia = async (constraints) => {
      if (camera.isRefused) throw new DOMException('Permission denied', 'NotAllowedError');
      if (!camera.grant) await new Promise<void>((grant) => (camera.grant = grant));
      const stream = await open(constraints);
      camera.tracks.push(...stream.getTracks());
      return stream;
    };
    return camera;
  });
  await scanBadge(page);
  await expect(page.getByText('We could not start your camera.')).toBeVisible();

  await camera.evaluate((camera) => (camera.isRefused = false));
  await button(page, 'Try again').click();
  // Closing before the camera was asked for would leave nothing to switch off.
  await expect.poll(() => camera.evaluate(({ grant }) => !!grant)).toBe(true);
  await button(page, 'Close').click();
  await expect(page.locator('ov-qr-scanner-modal')).toHaveCount(0);
  await camera.evaluate(({ grant }) => grant?.());
  // The list is empty until the stream is opened, so this can't pass before there is a track.
  await expect
    .poll(() => camera.evaluate(({ tracks }) => tracks.map((track) => track.readyState)))
    .toEqual(['ended']);
});

test('connections are paged, deleted and searched; a failure is no empty list', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  platform.fail('GET', /my-contacts/, 500);
  await page.goto(CONNECTIONS);
  await expect(page.getByText('We could not load your contacts.')).toBeVisible();
  await button(page, 'Try again').click();
  await expect(cards(page)).toHaveCount(10);

  // The second time only the answer is lost, and the list read again.
  for (const count of [9, 10]) {
    await cards(page).first().getByRole('button', { name: 'More' }).click();
    await button(page, 'Delete').click();
    await expect(cards(page)).toHaveCount(count);
    platform.fail('DELETE', /my-contacts/, 500, { done: true });
  }
  for (const count of [20, 22]) {
    await cards(page).last().scrollIntoViewIfNeeded();
    await expect(cards(page)).toHaveCount(count);
  }

  await page.getByRole('searchbox').fill('nobody');
  await expect(page.getByText('No results found.')).toBeVisible();
  const reads = platform.requests.filter(({ path }) => path.endsWith('/my-contacts/'));
  // In turn: the read that failed, its repeat, the one after the lost answer, the pages at 10 and
  // 20, and the search. The first deletion reads nothing again: its card goes, and 10 become 9.
  expect(reads.map(({ query }) => query['offset'])).toEqual(['0', '0', '0', '10', '20', '0']);
});
