import { Location } from '@angular/common';
import { inject } from '@angular/core';

/**
 * Reads and writes the state of the current history entry, which says what kind of visit this is. The opener
 * passes it with the navigation (`{ state: { … } satisfies Keys }`). It is still there after a reload, and
 * when the traveller comes back to the entry. Other visits to the same page don't see it.
 */
export function injectEntryState<Keys extends object>() {
  const location = inject(Location);
  const read = () => (location.getState() ?? {}) as Partial<Keys>;
  const note = (keys: Partial<Keys>) =>
    location.replaceState(location.path(true), '', { ...read(), ...keys });
  return {
    /** Call it whenever the page is entered: Ionic may have kept the page from an earlier visit. */
    read,
    /** Adds keys, for a later return to this entry or a reload. */
    note,
    /** Reads a key and removes it, for what happens only once even if the traveller comes back. */
    take<Key extends keyof Keys>(key: Key): Partial<Keys>[Key] {
      const value = read()[key];
      if (value !== undefined) note({ [key]: undefined } as Partial<Keys>);
      return value;
    },
  };
}
