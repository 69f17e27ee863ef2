/*
 * Puts HTML into the local platform's data and checks what the app makes of it: which elements
 * come alive, which styles apply and what must not run. The HTML has to be written before the page
 * is opened, since the tests read the result of that load. Module 18 carries the text in these
 * tests; module 19, a framed page, is where several of the links lead.
 */
import type { Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';

const PAGE = '/demo/modules/18/html';
const text = (page: Page) => page.locator('ov-html .content');

function write({ data }: LocalPlatform, html: string): void {
  // Replaces the whole text of the page, and relies on the platform's data having one for module
  // 18.
  data.htmlPages.find(({ module }) => module === 18)!.html = html;
}

test('a text comes alive, runs nothing and stays in its place', async ({ page, platform }) => {
  await page.clock.setFixedTime('2030-05-01T10:00:00Z');
  // 90,061,500 ms are 1 day (86,400,000), 1 hour (3,600,000), 1 minute (60,000) and 1.5 seconds.
  // The timer is expected to show 1, 1, 1 and 2, so the half second counts as a full one. The
  // fixed clock keeps these numbers from moving.
  const target = Date.parse('2030-05-01T10:00:00Z') + 90_061_500;
  write(
    platform,
    `
    <script>window.hasRun = true</script>
    <style>
      <!-- :root { --ink: rgb(1, 2, 3); --gap: 7px } -->
      body p, ov-toolbar { color: var(--ink); padding: var(--gap); padding-block-start: 0 }
      p { opacity: 0; animation: appear 1ms forwards }
      @keyframes appear { to { opacity: 1 } }
      @media screen { div, body { text-indent: 7px } }
    </style>
    <p onclick="window.hasRun = true" style="text-align: right">Press me</p>
    <svg width="40" height="40" onload="window.hasRun = true"><circle r="9" fill="red" /></svg>
    <a href="javascript:window.hasRun = true">Do not</a>
    <a href="#press">Jump</a>
    <div style="position: fixed; inset: 0 0 auto; height: 3rem">A cover</div>
    <ov-countdown-timer target="${target}" units="7" title="Doors open in"></ov-countdown-timer>`,
  );
  await page.goto(PAGE);

  await expect(page.getByRole('timer').getByRole('definition')).toHaveText(['1', '1', '1', '2']);
  await expect(text(page).getByText('Doors open in')).toBeVisible();
  await expect(text(page).locator('circle')).toBeVisible();

  const paragraph = text(page).getByText('Press me');
  await expect(paragraph).toHaveCSS('text-align', 'right');
  await expect(paragraph).toHaveCSS('color', 'rgb(1, 2, 3)');
  // Follows from --gap, which gives 7px on each side, and padding-block-start, which then takes
  // the top away. It also needs the variables set on :root to reach the text.
  await expect(paragraph).toHaveCSS('padding', '0px 7px 7px');
  // The paragraph starts at 0, so 1 is reached only if the animation finds its keyframes.
  await expect(paragraph).toHaveCSS('opacity', '1');
  // Inherited from the rule for div and body inside the media query; the body outside the text
  // must not get it.
  await expect(paragraph).toHaveCSS('text-indent', '7px');
  // The style names the toolbar too, but the toolbar stands outside the text.
  await expect(page.locator('ov-toolbar')).not.toHaveCSS('color', 'rgb(1, 2, 3)');
  await expect(page.locator('body')).toHaveCSS('text-indent', '0px');
  const cover = await text(page).getByText('A cover').boundingBox();
  // Fixed at the top of the window, the cover would start above the text. It may begin no higher
  // than the text does.
  expect(cover!.y).toBeGreaterThanOrEqual((await text(page).boundingBox())!.y);

  await paragraph.click({ position: { x: 5, y: 20 }, force: true });
  await text(page).getByText('Do not').click({ force: true });
  await text(page).getByText('Jump').click({ force: true });
  // The jump to #press would add a fragment to the address, so this fails for that link too.
  await expect(page).toHaveURL(PAGE);
  expect(page.context().pages()).toHaveLength(1);
  // The script, the two handlers and the javascript: link would each set this property, so one
  // look covers the four.
  expect(await page.evaluate(() => 'hasRun' in window)).toBe(false);
});

test('a module link shows for its groups only, and opens by keyboard', async ({ page, platform, signIn }) => {
  write(
    platform,
    `
    <ov-open-module id="19" options='{"allowedGroups":"3,5"}'><b>For speakers</b></ov-open-module>
    <h2 ov-open-module="20">For everybody</h2>`,
  );
  await page.goto(PAGE);
  await expect(page.getByRole('button', { name: 'For everybody' })).toBeVisible();
  // Checked as a guest first; the same text has to appear once Ann is signed in and the page is
  // loaded again.
  await expect(page.getByText('For speakers')).toBeHidden();

  await signIn('ann@example.org', 'demo');
  await page.goto(PAGE);
  await page.getByRole('button', { name: 'For speakers' }).press('Enter');

  await expect(page).toHaveURL('/demo/modules/19/iframe');
  await expect(page.frameLocator('iframe[title="Weather"]').getByText('Tomorrow')).toBeVisible();
});

test('elements inside others are alive too', async ({ page, platform }) => {
  write(
    platform,
    `
    <ov-open-module id="19">
      <p>Weather, by <ov-tag data-tagged-id="2">the team</ov-tag></p>
      <ov-open-agenda-filter id="1">Choose tracks</ov-open-agenda-filter>
    </ov-open-module>
    <ov-custom-html-element type="lightbox-image">
      <img alt="Harbour" src="${platform.url}/media/photos/harbour.svg?d=300x200" width="300">
    </ov-custom-html-element>
    <ov-custom-html-element type="marquee">Unknown</ov-custom-html-element>`,
  );
  await page.goto(PAGE);
  await expect(page.getByText('Unknown')).toBeHidden();

  await page.getByRole('img', { name: 'Harbour' }).click();
  const dialog = page.locator('ov-lightbox-image-dialog');
  // The small picture asks for 300x200 in its query; the dialog is to show the address without it.
  await expect(dialog.locator('.image')).toHaveAttribute('src', `${platform.url}/media/photos/harbour.svg`);
  await dialog.getByRole('button', { name: 'Close image' }).click();
  await expect(dialog).toBeHidden();

  await page.getByRole('button', { name: 'the team', exact: true }).click();
  await expect(page.locator('ov-person-popover')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('ov-person-popover')).toBeHidden();
  // The tag sits inside a link to module 19. Pressing it must open the person and not the module
  // around it.
  await expect(page).toHaveURL(PAGE);

  await page.getByText('Choose tracks').click();
  // Also inside the link to module 19, yet it has to lead to the agenda of module 1.
  await expect(page).toHaveURL(/\/demo\/modules\/1\/agenda.*[?&]tracksOpen=true/);
});

test('a module embeds web pages only', async ({ page, platform }) => {
  // No address at all and one that is not a web page must end alike: the notice of an empty
  // module, and no frame.
  for (const framedPages of [[], [{ app: 'demo', module: 19, iframe_url: 'javascript:alert(1)' }]]) {
    platform.data.framedPages = framedPages;
    await page.goto('/demo/modules/19/iframe');

    await expect(page.getByText('This module is currently empty!')).toBeVisible();
    await expect(page.locator('iframe')).toHaveCount(0);
  }
});

test('links in drawings and image maps stay in the client; module links keep their looks', async ({
  page,
  platform,
}) => {
  write(
    platform,
    `
    <style>.tile { display: grid }</style>
    <p>See <ov-open-module id="19">the weather</ov-open-module> first.</p>
    <div class="tile" ov-open-module="20">Papers</div>
    <svg width="90" height="40"><a href="/demo/modules/19/iframe"><text y="20">Drawn</text></a></svg>
    <img alt="Plan" usemap="#plan" src="${platform.url}/media/photos/harbour.svg" width="200">
    <map name="plan"><area shape="default" href="/demo/modules/19/iframe"></map>`,
  );
  await page.goto(PAGE);
  await expect(page.getByText('the weather')).toHaveCSS('text-decoration-line', 'underline');
  // The tile's own grid must survive its becoming a link, while the link within a sentence gets
  // its underline.
  await expect(page.getByText('Papers')).toHaveCSS('display', 'grid');

  let starts = 0;
  // Attached after the first load, so that one isn't counted. A link that left the client would
  // load a document and raise the number above 0.
  page.on('load', () => starts++);
  for (const link of [page.getByText('Drawn'), page.getByAltText('Plan')]) {
    await link.click({ force: true });
    await expect(page.locator('iframe[title="Weather"]')).toBeVisible();
    await page.goBack();
  }
  expect(starts).toBe(0);
});
