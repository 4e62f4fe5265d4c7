import { Component, input } from '@angular/core';
import { IconComponent } from '../../shared/icon/icon.component';
import { keepCode } from '../../shared/keep-code';
import { RouteLineComponent } from '../../shared/route-line.component';

/** A flight that is only shown, not chosen. The element's content is placed below it. */
@Component({
  selector: 'app-flight-row',
  imports: [IconComponent, RouteLineComponent],
  template: `
    <p class="row between s">
      <b class="row" [attr.translate]="keepCode(heading())">
        @if (icons(); as icons) {
          <app-icon [name]="icons[0]" />
        }
        {{ heading() }}</b
      >
      <span class="row muted">
        @if (icons(); as icons) {
          <app-icon [name]="icons[1]" />
        }
        {{ note() }}</span
      >
    </p>
    <app-route-line
      [from]="from()"
      [to]="to()"
      [departure]="departure()"
      [arrival]="arrival()"
      [above]="above()"
      [below]="below()"
    />
    @for (ends of [cities(), dates()]; track $index) {
      @if (ends) {
        <p class="row between s muted">
          <span>{{ ends[0] }}</span>
          <span class="end">{{ ends[1] }}</span>
        </p>
      }
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
    }
    app-route-line {
      margin-top: var(--s2);
    }
  `,
})
export class FlightRowComponent {
  readonly heading = input.required<string>();
  readonly note = input.required<string>();
  /** The icons before the heading and before the note. The host has to register them. */
  readonly icons = input<readonly [heading: string, note: string]>();
  /** Station codes. */
  readonly from = input.required<string>();
  readonly to = input.required<string>();
  /** Local times, as soon as there is a flight. */
  readonly departure = input<string>();
  readonly arrival = input<string>();
  /** The texts above and below the line. */
  readonly above = input<string>();
  readonly below = input<string>();
  readonly cities = input<readonly [from: string, to: string]>();
  readonly dates = input<readonly [departure: string, arrival: string]>();

  protected readonly keepCode = keepCode;
}
