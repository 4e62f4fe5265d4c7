import { Logger } from '../log/logger';
import { type Stored, storedJson } from './stored';

const log = new Logger('RecentList');

/** What was last searched or bought on this device. */
export class RecentList<T> {
  readonly #stored: Stored<T[]>;

  constructor(
    key: string,
    /** How many entries a device remembers. */
    private readonly limit = 7,
  ) {
    this.#stored = storedJson(key);
  }

  /** Newest first. */
  get all(): T[] {
    return this.#list.toReversed();
  }

  /** A failure to store the entry is only logged: the search or purchase itself has succeeded. */
  add(entry: T): void {
    try {
      this.#stored.set([...this.#list.slice(1 - this.limit), entry]);
    } catch (error) {
      log.warn('Entry not remembered', error);
    }
  }

  clear(): void {
    this.#stored.remove();
  }

  get #list(): T[] {
    const list = this.#stored.get();
    return Array.isArray(list) ? list : [];
  }
}
