import { DestroyRef, inject, Injector, type Type } from '@angular/core';
import { I18nService } from '../texts/i18n.service';
import type { SheetAnswer, SheetOptions } from './open-sheet';
import { Overlays } from './overlays.service';

/** A screen, or one that is being fetched: `import('./x.component').then((m) => m.XComponent)`. */
type Screen = Type<unknown> | Promise<Type<unknown>>;

/** Opens screens as sheets, with the providers of the component that injects this: its road, its store. */
export function injectSheets() {
  const overlays = inject(Overlays);
  const texts = inject(I18nService);
  const opener = inject(Injector);
  const life = inject(DestroyRef);

  async function open<Result>(
    screen: Screen,
    inputs: Record<string, unknown> = {},
    options: SheetOptions = {},
  ): Promise<SheetAnswer<Result>> {
    const [component] = await Promise.all([screen, texts.complete()]);
    // On a weak network the traveller may have left by now: the sheet would stand over another page.
    if (life.destroyed) return {};
    return overlays.sheet<Result>(opener, component, inputs, options);
  }

  /** Resolves to what was confirmed, or to undefined when the sheet was closed in any other way. */
  async function ask<Result>(...sheet: Parameters<typeof open>): Promise<Result | undefined> {
    const { role, data } = await open<Result>(...sheet);
    return role === 'confirm' ? data : undefined;
  }

  return { open, ask };
}
