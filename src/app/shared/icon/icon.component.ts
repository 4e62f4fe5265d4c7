import { Component, computed, inject, input, ViewEncapsulation } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

const drawings = new Map<string, string>();

/**
 * Makes icons known by name: `{ homeOutline }` draws `<app-icon name="home-outline" />`. Each icon is imported as
 * the text of its own file, so that a page loads just the icons that it shows:
 *
 *     import homeOutline from 'ionicons/svg/home-outline.svg' with { loader: 'text' };
 */
export function addIcons(icons: Record<string, string>): void {
  for (const [name, drawing] of Object.entries(icons))
    drawings.set(
      name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`),
      drawing,
    );
}

/** A decorative icon, as large as the text around it and of its colour. What it means stands beside it in words. */
@Component({
  selector: 'app-icon',
  template: '',
  styles: `
    app-icon {
      display: inline-block;
      width: 1em;
      height: 1em;
      flex: none;
      fill: currentColor;
    }
    app-icon svg {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { 'aria-hidden': 'true', '[innerHTML]': 'drawing()' },
})
export class IconComponent {
  readonly #sanitizer = inject(DomSanitizer);

  readonly name = input.required<string>();
  // The drawings are the app's own; nothing from outside gets in here.
  protected readonly drawing = computed(() =>
    this.#sanitizer.bypassSecurityTrustHtml(drawings.get(this.name()) ?? ''),
  );
}
