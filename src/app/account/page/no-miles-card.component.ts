import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';

/** Takes the place of the miles for members without a TrailMiles card. */
@Component({
  selector: 'app-no-miles-card',
  imports: [EmptyStateComponent, TranslatePipe],
  template: `<app-empty-state
    class="card"
    [heading]="'account.no_card' | translate"
    [message]="'account.no_card.advice' | translate"
  />`,
})
export class NoMilesCardComponent {}
