// Written by scripts/configure.ts.
import english0 from './en-US/auth.json';
import english1 from './en-US/errors.json';
import english2 from './en-US/schedule.json';
import english3 from './en-US/search.json';
import english4 from './en-US/shared.json';
import english5 from './en-US/shell.json';
/**
 * Where two files share a key, the later one wins: shell.json would replace an entry of auth.json.
 * Nested objects are replaced whole, not merged.
 */
export const english = { ...english0, ...english1, ...english2, ...english3, ...english4, ...english5 };
import indonesian0 from './id-ID/auth.json';
import indonesian1 from './id-ID/errors.json';
import indonesian2 from './id-ID/schedule.json';
import indonesian3 from './id-ID/search.json';
import indonesian4 from './id-ID/shared.json';
import indonesian5 from './id-ID/shell.json';
/**
 * Keeps the file order of english, so a shared key is settled alike in both languages.
 */
export const indonesian = { ...indonesian0, ...indonesian1, ...indonesian2, ...indonesian3, ...indonesian4, ...indonesian5 };
