/*
 * Tests the paging without a server: each request is a `Subject` that the test answers, fails or
 * leaves open when it likes. This makes the order of answers exact, including one that comes too
 * late.
 */
import { Subject } from 'rxjs';
import { isNearEnd, PagedList } from './paged-list';

/**
 * Returns a list whose first request, `asked[0]`, is already running.
 */
function started() {
  const asked: { row: number; page: Subject<string[]> }[] = [];
  const list = new PagedList<string>((row) => {
    asked.push({ row, page: new Subject() });
    return asked.at(-1)!.page;
  });
  list.restart();
  return { list, asked, rows: () => asked.map(({ row }) => row) };
}

it.each([
  { length: 1000, rows: [0, 1000] },
  { length: 999, rows: [0] },
  { length: 0, rows: [0] },
])('asks for the rows $rows around a first page of $length, however often it is scrolled', (expected) => {
  const { list, asked, rows } = started();
  // Comes while the first page is loading and must ask for nothing.
  list.next();
  asked[0]!.page.next(Array<string>(expected.length).fill('DPS'));
  list.next();
  list.next();
  expect(rows()).toEqual(expected.rows);
});

it('keeps what it has when a page fails, and puts that page behind it on the next try', () => {
  const { list, asked, rows } = started();
  asked[0]!.page.next(Array<string>(1000).fill('DPS'));
  list.next();
  asked[1]!.page.error(new Error('500'));
  expect(list.hasFailed()).toBe(true);
  list.next();
  asked[2]!.page.next(['SUB']);
  // The failed page added no items, so the retry asks for row 1000 again.
  expect(rows()).toEqual([0, 1000, 1000]);
  expect(list.items().slice(999)).toEqual(['DPS', 'SUB']);
});

it('drops the late answer to a former list', () => {
  const { list, asked } = started();
  list.restart();
  asked[1]!.page.next(['new']);
  // The restart has unsubscribed from this request, so its answer reaches nobody.
  asked[0]!.page.next(['former']);
  expect(list.items()).toEqual(['new']);
});

it('is near its end from 30 px before it', () => {
  // 1000 less 400 visible and 30 of margin gives 570, the first position that counts as near.
  expect([569, 570].map((position) => isNearEnd(position, 400, 1000))).toEqual([false, true]);
});
