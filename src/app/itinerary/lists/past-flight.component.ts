import { booleanAttribute, Component, input, output, viewChild } from '@angular/core';
import { RecentBuyComponent } from './recent-buy.component';

/** The same bookings as `recent-buy` lists, each with the way to its rating. */
@Component({
  selector: 'past-flight',
  imports: [RecentBuyComponent],
  template: `
    <recent-buy isPast [isPageNotif]="isPageNotif()" (stopParent)="stopParent.emit($event)">
      <ng-content />
    </recent-buy>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PastFlightComponent {
  private readonly list = viewChild.required(RecentBuyComponent);

  readonly isPageNotif = input(false, { transform: booleanAttribute });
  readonly stopParent = output<boolean>();

  refresh(): void {
    this.list().refresh();
  }
}
