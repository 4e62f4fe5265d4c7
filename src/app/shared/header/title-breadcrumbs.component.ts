import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import arrowForwardCircleOutline from 'ionicons/svg/arrow-forward-circle-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../icon/icon.component';

export interface BreadCrumb {
  name: string;
  /** The step that the traveller is on. */
  isActive: boolean;
}

let count = 0;

/** The title of a step in a longer flow, with the names of all its steps below. */
@Component({
  selector: 'title-breadcrumbs',
  imports: [IconComponent],
  template: `
    <h1 [attr.lang]="titleBreadcrumbs() === title() ? 'en' : null" [attr.aria-describedby]="current">
      @if (topic()) {
        <span class="for-readers">{{ topic() }}: </span>
      }
      {{ titleBreadcrumbs() }}
    </h1>
    @if (breadCrumbs()?.[0]?.name) {
      <ol lang="en">
        @for (step of breadCrumbs(); track $index) {
          <li [attr.id]="step.isActive ? current : null" [attr.aria-current]="step.isActive ? 'step' : null">
            {{ step.name }}
            @if (!$last) {
              <app-icon name="arrow-forward-circle-outline" />
            }
          </li>
        }
      </ol>
    }
  `,
  styleUrl: './title-breadcrumbs.component.css',
  // The browser would show the title a second time, as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class TitleBreadcrumbsComponent implements OnInit {
  readonly #translate = inject(TranslateService);

  /** A translation key, or a text as it is. */
  readonly title = input<string>('');
  /** What screen readers say before the title. */
  readonly topic = input('');
  readonly breadCrumbs = input<readonly BreadCrumb[]>();

  protected readonly titleBreadcrumbs = signal('');
  /** The id of the current step's name, which screen readers add to the title: several steps can share that. */
  protected readonly current = `current-step-${++count}`;

  constructor() {
    addIcons({ arrowForwardCircleOutline });
  }

  /** Sets the title once. Later changes of the input are ignored. */
  ngOnInit(): void {
    const title = this.title();
    this.titleBreadcrumbs.set(title && (this.#translate.instant(title) as string));
  }
}
