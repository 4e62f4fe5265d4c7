import { computed, inject, type Signal } from '@angular/core';
import type { ReadonlyFieldState } from '@angular/forms/signals';
import { TranslateService } from '@ngx-translate/core';

/** The messages of rules that have no text of their own. */
const faultTexts: Partial<Record<string, string>> = {
  required: 'validation.required',
  email: 'validation.invalid2.username',
};

/**
 * The name of a field, and what is wrong with it once the traveller has left it: one line for each broken
 * rule. A rule's `message` is the key of a text, in which `{{input}}` stands for the name, or for
 * `calledKey` where the name wouldn't read well in a sentence.
 */
export function injectFieldTexts(
  nameKey: Signal<string>,
  state: Signal<ReadonlyFieldState<unknown>>,
  calledKey?: Signal<string>,
) {
  const translate = inject(TranslateService);
  const text = (key: string, parameters = {}) =>
    translate.instant(key, parameters, translate.getCurrentLang() ?? undefined) as string;

  const name = computed(() => text(nameKey()));
  const faults = computed(() => {
    if (!state().touched()) return '';
    const input = text(calledKey?.() || nameKey());
    const texts = state()
      .errors()
      .map(({ kind, message }) => text(message ?? faultTexts[kind] ?? kind, { input }));
    return texts.join('\n');
  });
  const cancel = computed(() => text('Cancel'));
  return { name, faults, cancel };
}
