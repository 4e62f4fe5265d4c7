import { Component, effect, ElementRef, inject, input, ViewEncapsulation } from '@angular/core';

const drawings = new Map<string, string>();

/**
 * Registers icons by name: `{ homeOutline }` is drawn by `<app-icon name="home-outline" />`. Each icon is
 * imported as the text of its own file, so that a page loads just the icons that it shows:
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

/** A decorative icon, in the colour of the text around it, which must also say what the icon means. */
@Component({
  selector: 'app-icon',
  template: '',
  styles: `
    app-icon {
      display: inline-block;
      flex: none;
      width: 1em;
      height: 1em;
      fill: currentColor;
    }
    app-icon svg {
      width: 100%;
      height: 100%;
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { 'aria-hidden': 'true' },
})
export class IconComponent {
  readonly name = input<string>();

  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    effect(() => (nativeElement.innerHTML = drawings.get(this.name() ?? '') ?? ''));
  }
}
