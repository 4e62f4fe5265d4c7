/*
 * Takes a trip's health documents through storing, reading and removal.
 */
import { HealthDocStore } from './health-doc-store';

afterEach(() => sessionStorage.clear());

it('carries the documents of a trip until the session ends or the trip is over', () => {
  expect(HealthDocStore.isCovid).toBeUndefined();

  // False is an answer of its own, and must not come back as undefined.
  HealthDocStore.setCovid(false);
  HealthDocStore.setDataFileUpload({ data: { docId: 'D1', docs: ['a.pdf'] } });
  HealthDocStore.setLastDayTrip('LastTrip#1~Jakarta');

  expect(HealthDocStore.isCovid).toBe(false);
  expect(HealthDocStore.getDataFileUpload?.data.docs).toEqual(['a.pdf']);
  expect(HealthDocStore.getLastDayTrip).toBe('LastTrip#1~Jakarta');
  // The setters name session storage, because `set` would otherwise write to local storage.
  expect(localStorage).toHaveLength(0);

  HealthDocStore.deleteAll();
  expect(sessionStorage).toHaveLength(0);
});
