import { linkedSignal, type Signal, type WritableSignal } from '@angular/core';
import { form, validate } from '@angular/forms/signals';
import { type FieldName, toDraft, withDraft } from './draft';
import { brokenRules, type SheetRule } from './sheet-rules';
import type { Person, Situation } from './situation';

/** A person's record as a form holds it. What is typed there is in the record at once. */
export function draftOf(record: Signal<WritableSignal<Person>>, phoneCode = () => '') {
  return linkedSignal(() => toDraft(record()(), phoneCode()), {
    set: (changed) => record().update((person) => withDraft(person, changed)),
  });
}

/**
 * The form for a person's record, which gets every change at once. Faults are marked only once the traveller
 * has tried to save, and until their cause is gone.
 */
export function injectPersonForm(record: Signal<WritableSignal<Person>>, situation: Signal<Situation>) {
  const marks = linkedSignal<Situation, readonly SheetRule[]>({
    source: situation,
    computation: (now, before) =>
      (before?.value ?? []).filter((rule) => rule.stays || rule.fails(now.person, now)),
  });

  const draft = draftOf(record, () => situation().phoneCode);

  /** The keys of the messages for a place. */
  const faultsAt = (place: keyof SheetRule['shows']) => marks().flatMap(({ shows }) => shows[place] ?? []);

  const fields = form(draft, (path) => {
    for (const name of Object.keys(toDraft({}, '')) as FieldName[])
      validate(path[name], () => faultsAt(name).map((message) => ({ kind: 'mark', message })));
  });

  function mark(rules: readonly SheetRule[]): void {
    const broken = brokenRules(rules, situation());
    marks.update((before) => [...new Set([...before, ...broken])]);
    fields().markAsTouched();
  }

  return { fields, faultsAt, mark };
}
