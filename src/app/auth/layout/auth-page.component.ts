import { Component, input, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderComponent } from '../../shared/header/header.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';

/** The frame of the pages around sign-in and registration: a card, with a picture if there is room. */
@Component({
  selector: 'app-auth-page',
  imports: [HeaderComponent, IonContent, PageHeaderComponent, PictureComponent, TranslatePipe],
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
          <app-picture
            class="scene"
            path="/pictures/two-travellers.svg"
            alt=""
            [width]="384"
            [height]="520"
            cover
          />
          <div class="body stack" [class.center]="picture()">
            @if (picture(); as picture) {
              <app-picture [path]="picture" alt="" [width]="200" [height]="125" />
            }
            @if (isLoading()) {
              <span
                class="spinner"
                role="progressbar"
                [attr.aria-label]="'search.running' | translate"
              ></span>
            } @else {
              <ng-content />
            }
          </div>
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
  /** The path of a picture above the content, for pages that report an outcome. */
  readonly picture = input<string>();
  /** Shows a spinner in place of the content. The fields in the content keep their values. */
  readonly isLoading = input(false);
  readonly back = output();
}
