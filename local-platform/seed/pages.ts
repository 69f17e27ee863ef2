/*
 * Supplies the content of the demo app's framed page and its two HTML pages, each tied to its
 * module by number.
 */
import type { SeedContext } from './context.ts';

export const createFramedPages = ({ url }: SeedContext) => [
  { app: 'demo', module: 19, iframe_url: `${url}/pages/weather` },
];

/**
 * The venue page tries out the custom ov- elements inside ordinary HTML. The numbers in them are
 * ids from other seed files: module 20 is the documents and module 3 the people, here limited to
 * groups 3 and 5. The countdown ends 26 hours ahead. Module 25 is the one that modules.ts marks as
 * not visible.
 */
export const createHtmlPages = ({ picture, at }: SeedContext) => [
  {
    app: 'demo',
    module: 18,
    html: `
      <h1>The venue</h1>
      <p><img src="${picture('photos/harbour')}" width="800" height="600" alt="The halls by the harbour"></p>
      <p>All sessions take place in the <strong>Harbour Halls</strong>, ten minutes on foot from the central
        station. <a href="https://www.openstreetmap.org/">Find the way</a>.</p>
      <ov-countdown-timer target="${at({ days: 1, hours: 2 })}" title="Doors open in"></ov-countdown-timer>
      <h2>Good to know</h2>
      <ul>
        <li><ov-open-agenda-filter id="1"><u>Choose your tracks</u></ov-open-agenda-filter> before you come.</li>
        <li>Ask <ov-tag data-tagged-id="2">the team</ov-tag> at the info desk.</li>
        <li>Floor plans are among the <u ov-open-module="20">documents</u>.</li>
      </ul>
      <ov-open-module id="3" options='{"allowedGroups":"3,5"}'><p><u>Meet the other speakers</u></p></ov-open-module>
      <h2>Halls</h2>
      <table>
        <tr><th align="left">Hall</th><th align="left">Seats</th></tr>
        <tr><td>North</td><td>450</td></tr>
        <tr><td>South</td><td>120</td></tr>
      </table>
      <h2>A first look</h2>
      <ov-video videoid="1"></ov-video>`,
  },
  { app: 'demo', module: 25, html: '<p>You have found the hidden page.</p>' },
];
