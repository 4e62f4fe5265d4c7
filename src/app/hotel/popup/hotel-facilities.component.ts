/*
 * Lists a hotel's facilities under the headings of their groups, in the language of the app. The
 * groups come ready and sorted from `withGroups`; here each one only gathers its facilities from
 * the hotel's flat list.
 */
import { Component, computed, inject, input } from '@angular/core';
import { I18nService } from '../../core/texts/i18n.service';
import { PictureComponent } from '../../shared/picture.component';
import { type HotelWithGroups, inLanguage } from '../pieces/facility-groups';

/** All that a hotel has, by groups. */
@Component({
  selector: 'app-hotel-facilities',
  imports: [PictureComponent],
  template: `
    @for (group of groups(); track group.id) {
      <section class="card">
        <h2 class="row">
          <app-picture alt="" [path]="group.iconUrl" [width]="32" [height]="32" />
          {{ group.name }}
        </h2>
        <ul class="list">
          @for (facility of group.facilities; track $index) {
            <li>{{ facility }}</li>
          }
        </ul>
      </section>
    }
  `,
  styles: `
    ul {
      margin-top: var(--s3);
    }
  `,
  host: { class: 'stack' },
})
export class HotelFacilitiesComponent {
  readonly #i18n = inject(I18nService);

  readonly DataHotel = input.required<HotelWithGroups>();

  /**
   * Compares group ids as texts, since a facility may hold the number 10 where the group has "10".
   * A facility whose group isn't in the list is left out, while a group without facilities still
   * shows its heading.
   */
  protected readonly groups = computed(() => {
    const { facilityGroupsDetails, facilities2 } = this.DataHotel();
    const text = inLanguage(this.#i18n.language);
    return facilityGroupsDetails.map(({ id, name, iconUrl }) => ({
      id,
      name: text(name),
      iconUrl,
      facilities: facilities2
        .filter(({ groupId }) => String(groupId) === id)
        .map((facility) => text(facility.name)),
    }));
  });
}
