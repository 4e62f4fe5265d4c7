import type { WritableSignal } from '@angular/core';
import { withSamples } from '../../booking/passengers/rules/sample-passengers';
import type { SheetAnswer } from '../../core/overlays/open-sheet';
import type { QuickbookContact, QuickbookPaxEntry } from './rules/party';
import type { PartyConfirmed } from './sheet/answers';

/** For tests: what a traveller would type into the fields that are still empty. */
export function fillIn(paxes: readonly WritableSignal<QuickbookPaxEntry>[]): void {
  const samples = withSamples(paxes.map((entry) => ({ ...entry(), FirstName: null })));
  paxes.forEach((entry, index) => {
    const typed = Object.entries(entry()).filter(([, value]) => value);
    entry.set({ ...samples[index]!, Title: '', ...Object.fromEntries(typed) });
  });
}

/** For tests: fills in the passenger sheet with these inputs, and returns its answer. */
export function confirmedSheet(inputs: Record<string, unknown>): SheetAnswer<PartyConfirmed> {
  const paxes = inputs['Datapax'] as WritableSignal<QuickbookPaxEntry>[];
  const contact = inputs['PaxContact'] as WritableSignal<QuickbookContact>;
  fillIn(paxes);
  return {
    role: 'confirm',
    data: {
      pax: paxes.map((entry) => entry()),
      contact: contact(),
      isSpamPromo: false,
      isJoinTopSpender: false,
    },
  };
}
