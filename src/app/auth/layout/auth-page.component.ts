import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '../../shared/header/header.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

/** The frame of the pages around an account: one card, with a piece of sky beside it where there is room. */
@Component({
  selector: 'app-auth-page',
  imports: [HeaderComponent, IonContent, PageHeaderComponent],
  template: `
    @if (leave() === 'close') {
      <app-page-header leave="close" (back)="back.emit()" />
    } @else {
      <app-header
        [pageTitle]="heading()"
        [isShowBackButton]="leave() === 'back'"
        (backButtonEmitter)="back.emit()"
      />
    }
    <ion-content>
      <div class="page">
        <div class="card">
          <div class="hero" aria-hidden="true"></div>
          <div class="body stack"><ng-content /></div>
        </div>
      </div>
    </ion-content>
  `,
  styleUrl: './auth-page.component.css',
})
export class AuthPageComponent {
  /** The key of the page's title. */
  readonly heading = input('');
  readonly leave = input<'back' | 'close' | 'none'>('back');
  readonly back = output();
}
