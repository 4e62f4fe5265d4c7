/** One value of the browser's storage, under a key that earlier runs of the app may have written. */
export interface Stored<T> {
  readonly key: string;
  /** From session storage, else from local storage; undefined when absent or unreadable. */
  get(): T | undefined;
  /** Writes into one store; a copy in the other one stays. */
  set(value: T, store?: Storage): void;
  /** Removes the value from the given stores, by default from both. */
  remove(...stores: Storage[]): void;
}

export function storedText(key: string): Stored<string> {
  return stored(key, String, (text) => text);
}

export function storedJson<T>(key: string): Stored<T> {
  return stored<T>(key, JSON.stringify, parse);
}

function stored<T>(
  key: string,
  write: (value: T) => string,
  read: (text: string) => T | undefined,
): Stored<T> {
  return {
    key,
    get() {
      const text = sessionStorage.getItem(key) ?? localStorage.getItem(key);
      return text === null ? undefined : read(text);
    },
    set: (value, store = localStorage) => store.setItem(key, write(value)),
    remove(...stores) {
      for (const store of stores.length ? stores : [sessionStorage, localStorage]) store.removeItem(key);
    },
  };
}

/** Storage outlives the code that wrote it, so a text that no longer parses counts as absent. */
function parse<T>(text: string): T | undefined {
  try {
    return (JSON.parse(text) as T | null) ?? undefined;
  } catch {
    return undefined;
  }
}
