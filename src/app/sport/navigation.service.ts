import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import type { Subscription } from 'rxjs';
import { SportPaths } from '../core/constants/sport-paths';

/** Records the community's pages, to go back through them. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  readonly #router = inject(Router);
  readonly #navigation = inject(NavController);
  readonly #destroyed = inject(DestroyRef);
  #homeUrl = '';
  #currentUrl = '';
  /** Oldest first, and each address once. */
  #navigationStack: readonly string[] = [];
  #listening?: Subscription;

  /** Starts to record the pages. The community's home calls it at every opening; the first call counts. */
  initNavigationService(): void {
    this.#listening ??= this.#router.events.pipe(takeUntilDestroyed(this.#destroyed)).subscribe((event) => {
      if (event instanceof NavigationEnd) this.#arrive(event.urlAfterRedirects);
    });
  }

  /** Sets the page to which `back` leads in the end. */
  setHomeNavigation(address: string): void {
    this.#homeUrl = address;
  }

  clearNavStack(): void {
    this.#navigationStack = [];
  }

  getCurrentUrl(): string {
    return this.#currentUrl;
  }

  getNavigationStack(): readonly string[] {
    return this.#navigationStack;
  }

  back(): Promise<boolean> {
    this.#navigationStack = this.#navigationStack.slice(0, -1);
    return this.#navigation.navigateBack(this.#navigationStack.at(-1) ?? this.#homeUrl);
  }

  #arrive(address: string): void {
    this.#currentUrl = address;
    if (!address.toLowerCase().includes(SportPaths.VALESPORT_PATH)) return;
    // After a step back in the browser, drops the pages after this one.
    const place = this.#navigationStack.indexOf(address);
    const before = place < 0 ? this.#navigationStack : this.#navigationStack.slice(0, place);
    this.#navigationStack = [...before, address];
  }
}
