/**
 * Holds the demo airline's messages, dated relative to its first day so that they are equally old
 * whenever it opens.
 */
interface DemoMessage {
  title: string;
  content: string;
  /** Days from the airline's first day. Without `lasts` a message never runs out. */
  written: number;
  /**
   * Counted from the first day too, not from `written`: the sale written at -40 with `lasts` at
   * -10 ran out ten days before the airline opened.
   */
  lasts?: number;
}

/**
 * One entry has `lasts: 0`, which is a real limit, so code that looks for messages without an end
 * must test for undefined and not for a falsy value.
 */
export const messages: readonly DemoMessage[] = [
  {
    title: 'Welcome to <b>Navira</b>',
    content: '<p>Book, check in and carry your boarding pass, all in one app.</p>',
    written: -30,
  },
  {
    title: 'Last month’s sale',
    content: '<p>Every seat to Bali for half its price.</p>',
    written: -40,
    lasts: -10,
  },
  {
    title: 'Before you fly from Soekarno-Hatta',
    content: `<p>The way to the gates is long, and the terminal is busy this season. Please allow some extra time.</p>
      <ul>
        <li>Web check-in closes <b>45 minutes</b> before departure.</li>
        <li>Drop your bags at least an hour before you fly.</li>
        <li>Boarding starts 30 minutes before departure.</li>
      </ul>
      <p>We wish you a pleasant flight.</p>`,
    written: -3,
    lasts: 60,
  },
  {
    title: 'New: Surabaya to Ambon, every day',
    content: '<p>Stay on board in Makassar, and be on the beach the same day.</p>',
    written: -3,
    lasts: 30,
  },
  {
    title: 'A tenth off your next flight',
    content: '<p>Search with the promotion code <b>TERBANG10</b>.</p>',
    written: -1,
    lasts: 0,
  },
];
