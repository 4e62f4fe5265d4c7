import { Location } from '@angular/common';
import { inject } from '@angular/core';

/**
 * What kind of visit this is. Who opens the page says so with the navigation (`{ state: { … } satisfies Keys }`), and
 * the entry in the history keeps it: this visit finds it again after a reload and on the way back, and no other does.
 */
export function injectEntryState<Keys extends object>() {
  const location = inject(Location);
  const read = () => (location.getState() ?? {}) as Partial<Keys>;
  const note = (keys: Partial<Keys>) =>
    location.replaceState(location.path(true), '', { ...read(), ...keys });
  return {
    /** Read it at each entry: the page may have been kept since another one. */
    read,
    /** For whoever comes back to this entry, also after a reload. */
    note,
    /** For what is done or asked only once, however often the entry is returned to. */
    take<Key extends keyof Keys>(key: Key): Partial<Keys>[Key] {
      const value = read()[key];
      if (value !== undefined) note({ [key]: undefined } as Partial<Keys>);
      return value;
    },
  };
}
