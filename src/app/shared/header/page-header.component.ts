import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../icon/icon.component';
import { BrandComponent, usualAwards } from './brand.component';
import { type BreadCrumb, TitleBreadcrumbsComponent } from './title-breadcrumbs.component';

/**
 * The one bar at the top of a page or sheet: the way back, the title, and what the page puts at the end
 * (`slot="end"`), above it (`slot="top"`) or below.
 */
@Component({
  selector: 'app-page-header',
  imports: [BrandComponent, IconComponent, TitleBreadcrumbsComponent, TranslatePipe],
  templateUrl: './page-header.component.html',
  styleUrl: './page-header.component.css',
})
export class PageHeaderComponent {
  readonly #navigation = inject(NavController);

  /** A translation key, or a text as it is. */
  readonly pageTitle = input<string>('');
  /** The language of a title that isn't a key. Null if the page has translated it. */
  readonly titleLang = input<string | null>('en');
  /** What screen readers say before the title. */
  readonly topic = input('');
  readonly subtitle = input<string>('');
  /** The steps of the flow that the page belongs to, in place of a subtitle. */
  readonly trail = input<readonly BreadCrumb[]>();
  /** Sheets are closed, pages are left. */
  readonly leave = input<'back' | 'close' | 'none'>('back');
  /** The address that "back" leads to. Without it, the page itself must handle `back`. */
  readonly backTo = input<string>();
  /** Shows the airline's logo on phones, too. Wide screens have it on every page, but on no sheet. */
  readonly isBranded = input(false, { transform: booleanAttribute });
  readonly awards = input(usualAwards);
  readonly back = output<void>();

  constructor() {
    addIcons({ chevronBackOutline, closeOutline });
  }

  protected goBack(): void {
    this.back.emit();
    const address = this.backTo();
    if (address) void this.#navigation.navigateBack(address);
  }
}
