/*
 * Checks the table of empty screens against the text files, because a key without a translation
 * would appear on the screen as it is. Titles, messages and button texts are collected.
 */
import englishTrip from '../../../texts/en-US/itinerary.json';
import englishShared from '../../../texts/en-US/shared.json';
import indonesianTrip from '../../../texts/id-ID/itinerary.json';
import indonesianShared from '../../../texts/id-ID/shared.json';
import { emptyScreens } from './empty-screens';

const english = { ...englishShared, ...englishTrip };
const indonesian = { ...indonesianShared, ...indonesianTrip };
/** Sentences that are the same in every language. */
const plain = ['Your book number not found for tracking', 'Find another'];

it('has every text of the empty screens in both languages', () => {
  const keys = Object.values(emptyScreens).flatMap(({ title, message = [], button }) =>
    [title, message, button?.text ?? []].flat(),
  );
  // Compares lists, not a count, so that a failure names the missing keys.
  expect(keys.filter((key) => !plain.includes(key) && !(key in english && key in indonesian))).toEqual([]);
});
