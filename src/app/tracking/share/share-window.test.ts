/*
 * Checks the path of a shared link from the tracking code to the pop-up window, and the test for
 * phones that chooses between the addresses. The functions get all they need as arguments, so
 * plain objects stand in for the settings, the window and the navigator.
 */
import { isMobile } from './mobile-browser';
import { popUp, shareAddress, trackingLink } from './share-window';

/**
 * The Twitter address already has a query, because its link is appended with `&url=`.
 */
const addresses = { urlApiWA: 'api?t=', urlWebWA: 'web?t=', urlWebFB: 'fb?u=', urlApiTwitter: 'tw?text=Hi' };
const link = trackingLink('/tracking/main?code=', 'a+b=', 'https://app.test');
/**
 * The code is encoded twice: "+" becomes %2B in the link, and %252B when the link itself becomes a
 * parameter.
 */
const encoded = 'https%3A%2F%2Fapp.test%2Ftracking%2Fmain%3Fcode%3Da%252Bb%253D';
const message = `*Navira%20Skyvale*%0ATrack%20My%20Flight%0A%0A${encoded}`;

it('makes a whole link whose code survives the way', () => {
  expect(link).toBe('https://app.test/tracking/main?code=a%2Bb%3D');
  expect(trackingLink('https://web.test/t?code=', 'x', 'https://app.test')).toBe('https://web.test/t?code=x');
});

it.each([
  ['FB', false, `fb?u=${encoded}`],
  ['TW', true, `tw?text=Hi&url=${encoded}`],
  ['WA', true, `api?t=${message}`],
  ['WA', false, `web?t=${message}`],
] as const)('hands the link to %s (on a phone: %s)', (channel, onPhone, address) => {
  expect(shareAddress(channel, link, addresses, onPhone)).toBe(address);
});

// In a window of 1200 by 800, Facebook's 500 by 500 leaves (800 - 500) / 2 = 150 above and (1200 -
// 500) / 2 = 350 on the left. WhatsApp is placed by the same size, though it asks for 100%.
it.each([
  ['FB', 'Facebook', 'width=500,height=500,top=150,left=350'],
  ['TW', 'Twitter', 'width=300,height=400,top=200,left=450'],
  ['WA', 'WhatsApp', 'width=100%25,height=100%25,top=150,left=350'],
] as const)('centres the window of %s', (channel, name, place) => {
  expect(popUp(channel, { innerWidth: 1200, innerHeight: 800 })).toEqual([
    name,
    `toolbar=0,status=0,resizable=yes,${place}`,
  ]);
});

// The iPad's text contains "Mobile" but no pattern that accepts the word alone. The Nokia is found
// by its first four characters, and "Opera Mini" only because an empty user agent gives way to the
// vendor.
it.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_2 like Mac OS X) Mobile/15E148', '', true],
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8) Chrome/120.0 Mobile Safari/537.36', '', true],
  ['Nokia6300/2.0', '', true],
  ['', 'Opera Mini', true],
  ['Mozilla/5.0 (iPad; CPU OS 17_2 like Mac OS X) Mobile/15E148', '', false],
  ['Mozilla/5.0 (Linux; Android 14; Tab S9) Chrome/120.0 Safari/537.36', '', false],
  ['Mozilla/5.0 (X11; Linux x86_64; rv:121.0) Gecko/20100101 Firefox/121.0', '', false],
])('tells whether "%s%s" is a phone', (userAgent, vendor, expected) => {
  expect(isMobile({ userAgent, vendor })).toBe(expected);
});
