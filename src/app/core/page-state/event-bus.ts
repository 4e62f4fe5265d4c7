import { Injectable } from '@angular/core';
import { Subject, type Subscription } from 'rxjs';

/**
 * Answers of pickers to the screens that opened them, on named topics such as "calendar:choosing".
 * A topic lives from its first subscription until somebody destroys it; nothing is kept for later.
 */
@Injectable({ providedIn: 'root' })
export class EventBus {
  readonly #topics = new Map<string, Subject<unknown>>();

  subscribe<T>(topic: string, handler: (value: T) => void): Subscription {
    const events = this.#topics.get(topic) ?? new Subject<unknown>();
    this.#topics.set(topic, events);
    return events.subscribe((value) => handler(value as T));
  }

  publish(topic: string, value?: unknown): void {
    this.#topics.get(topic)?.next(value);
  }

  /** Ends the topic for all its subscribers. */
  destroy(topic: string): void {
    this.#topics.get(topic)?.complete();
    this.#topics.delete(topic);
  }

  unsubscribe(topic: string): void {
    this.destroy(topic);
  }
}
