// Every text but those of the first screens (start.json). A new area adds its two files here.
import englishAuth from './en-US/auth.json';
import englishErrors from './en-US/errors.json';
import englishSchedule from './en-US/schedule.json';
import englishSearch from './en-US/search.json';
import englishShared from './en-US/shared.json';
import englishShell from './en-US/shell.json';
import indonesianAuth from './id-ID/auth.json';
import indonesianErrors from './id-ID/errors.json';
import indonesianSchedule from './id-ID/schedule.json';
import indonesianSearch from './id-ID/search.json';
import indonesianShared from './id-ID/shared.json';
import indonesianShell from './id-ID/shell.json';

/**
 * The spread order decides on duplicates: a key in both errors and shared takes its text from
 * shared, without any error. Keys therefore have to be unique across the areas.
 */
export const english = {
  ...englishAuth,
  ...englishErrors,
  ...englishSchedule,
  ...englishSearch,
  ...englishShared,
  ...englishShell,
};
/**
 * An area must be added to both objects, or its keys exist in one language only.
 */
export const indonesian = {
  ...indonesianAuth,
  ...indonesianErrors,
  ...indonesianSchedule,
  ...indonesianSearch,
  ...indonesianShared,
  ...indonesianShell,
};
