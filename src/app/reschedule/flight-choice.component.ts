import { Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';

/** A card that is ticked as a whole. The element's content shows the journey, and labels the checkbox. */
@Component({
  selector: 'app-flight-choice',
  imports: [IonCheckbox],
  template: `
    <ion-checkbox
      labelPlacement="end"
      justify="start"
      [color]="color()"
      [checked]="isTicked()"
      (ionChange)="ticked.emit($event.detail.checked)"
    >
      <ng-content />
    </ion-checkbox>
  `,
  styles: `
    :host {
      padding: 0;
    }
    ion-checkbox {
      padding: var(--s4);
      font-size: inherit;
    }
    ion-checkbox::part(label) {
      flex: 1;
    }
    :host(.chosen):has([color='tertiary'], .ion-color-tertiary) {
      outline-color: var(--crest);
    }
  `,
  host: { class: 'card', '[class.chosen]': 'isTicked()' },
})
export class FlightChoiceComponent {
  readonly isTicked = input.required<boolean>();
  /** An Ionic colour: "tertiary" is for the premium class. */
  readonly color = input<'tertiary'>();
  readonly ticked = output<boolean>();
}
