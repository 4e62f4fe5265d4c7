import { Directive, inject } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { ChoiceStore } from './choice.store';

/** A choice page as a hub sees it. Each provides its own `Choice`. */
@Directive({ host: { class: 'screen' } })
export abstract class ChoiceView {
  protected readonly store = inject(ChoiceStore);
  readonly backButton = outputFromObservable(this.store.left);
}
