/*
 * Pins down how a feed is read, including what is skipped and what makes the reading fail.
 */
import { readFeed } from './read-feed';

const feed = (inside: string) => `<rss><channel>${inside}</channel></rss>`;
const item = (inside: string) => `<item><enclosure url="a.png"/>${inside}</item>`;

// In the first case, splitting at "/>" gives "<img", "a<br" and "b", of which the last is kept.
it.each([
  [
    'the text behind the last picture',
    item('<description><![CDATA[<img/>a<br/>b]]></description>'),
    [{ Desc: 'b' }],
  ],
  ['the later of two titles', item('<title>One</title><title>Two</title>'), [{ Title: 'Two' }]],
  ['no title of another vocabulary', item('<x:title xmlns:x="urn:x">No</x:title>'), [{}]],
  ['no item that stands deeper', `<group>${item('')}</group>`, []],
  ['nothing of a broken feed', `${item('')}<item>`, []],
])('reads %s', (_, inside, expected) => {
  // `toEqual` ignores undefined properties, so each case names only the texts it expects besides
  // the picture.
  expect(readFeed(feed(inside))).toEqual(expected.map((one) => ({ ImageUrl: 'a.png', ...one })));
});

it('fails as a whole over one item without an enclosure', () => {
  expect(() => readFeed(feed(`${item('')}<item><title>Bare</title></item>`))).toThrow('enclosure');
});
