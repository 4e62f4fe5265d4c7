import { Location } from '@angular/common';
import { inject } from '@angular/core';

/**
 * What kind of visit this is. Who opens the page says so with the navigation (`{ state: { … } satisfies Keys }`), and
 * the entry in the history keeps it: this visit finds it again after a reload and on the way back, and no other does.
 */
export function injectEntryState<Keys extends object>() {
  const location = inject(Location);
  const read = () => (location.getState() ?? {}) as Partial<Keys>;
  return {
    /** Read it at each entry: the page may have been kept since another one. */
    read,
    /** For what is done or asked only once, however often the entry is returned to. */
    take<Key extends keyof Keys>(key: Key): Partial<Keys>[Key] {
      const { [key]: value, ...rest } = read();
      location.replaceState(location.path(true), '', rest);
      return value;
    },
  };
}
