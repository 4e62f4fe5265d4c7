import { inject, Injectable } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { type RouterStateSnapshot, TitleStrategy } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';

/** Routes carry their title as a text or its key. The document shows it in the traveller's language. */
@Injectable({ providedIn: 'root' })
export class PageTitles extends TitleStrategy {
  readonly #translate = inject(TranslateService);
  readonly #document = inject(Title);
  #title?: string;

  constructor() {
    super();
    this.#translate.onLangChange.subscribe(() => this.#show());
  }

  /** A page without a title of its own leaves the one before. */
  override updateTitle(snapshot: RouterStateSnapshot): void {
    this.#title = this.buildTitle(snapshot) ?? this.#title;
    this.#show();
  }

  #show(): void {
    if (this.#title) this.#document.setTitle(this.#translate.instant(this.#title) as string);
  }
}
