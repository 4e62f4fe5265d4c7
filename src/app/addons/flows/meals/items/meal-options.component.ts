import { booleanAttribute, Component, input, model } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { injectSheets } from '../../../../core/overlays/sheets';
import { PictureComponent } from '../../../../shared/picture.component';
import { PriceComponent } from '../../../../shared/price.component';
import type { MealOption } from './meal-options';

/** Meals or souvenirs with their pictures and prices, to tick any number of them. */
@Component({
  selector: 'app-meal-options',
  imports: [IonCheckbox, PictureComponent, PriceComponent],
  templateUrl: './meal-options.component.html',
  styleUrl: './meal-options.component.css',
  host: { class: 'grid', role: 'list' },
})
export class MealOptionsComponent {
  readonly #sheets = injectSheets();

  readonly options = input.required<readonly MealOption[]>();
  /** The codes of the ticked options. */
  readonly ticked = model.required<readonly string[]>();
  /** Each option has a link to its large picture. */
  readonly hasDetail = input(false, { transform: booleanAttribute });
  /** Whether to list options that can't be bought yet. */
  readonly showsUnpriced = input(false);
  /** Shown before each price. */
  readonly sign = input('');

  protected readonly notFound = 'public/assets/imgs/meals/small/s-notfound.svg';

  protected tick({ ssrCode }: MealOption, isChoosen: boolean): void {
    const others = this.ticked().filter((code) => code !== ssrCode);
    this.ticked.set(isChoosen ? [...others, ssrCode] : others);
  }

  protected async detail(meal: MealOption): Promise<void> {
    const sheet = import('./meal-detail.component').then((file) => file.MealDetailComponent);
    await this.#sheets.open(sheet, { meal }, { cssClass: 'fitted' });
  }
}
