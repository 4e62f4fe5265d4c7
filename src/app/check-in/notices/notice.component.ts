/*
 * Renders one of the three notices, chosen by the route's data, and decides where its button
 * leads. The route supplies both the name of the notice and the flow, whose settings affect the
 * title of the terms and the way back.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { SentencePipe } from '../../core/texts/sentence.pipe';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { CHECKIN_FLOW } from '../checkin-flow';
import type { NoticeName } from './notice-paths';
import { noticesOf } from './notices';

/** Shows the notice that its route names, and leads back to the start of check-in. */
@Component({
  selector: 'app-flight-check-in-notice',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    PageHeaderComponent,
    PictureComponent,
    SentencePipe,
    TranslatePipe,
  ],
  templateUrl: './notice.component.html',
  styles: `
    app-picture {
      margin-inline: auto;
    }
    li::marker {
      color: var(--green-700);
      font-weight: 700;
    }
  `,
})
export class NoticeComponent {
  readonly #flow = inject(CHECKIN_FLOW);
  readonly #route = inject(ActivatedRoute);
  readonly #navigation = inject(NavController);

  /**
   * Read once from the snapshot, so an instance keeps its notice. The cast is unchecked: the name
   * has to be one that the route's `data` sets.
   */
  protected readonly notice = noticesOf(this.#flow)[this.#route.snapshot.data['notice'] as NoticeName];

  protected showCheckIn(): void {
    const { notices, pages } = this.#flow;
    // Yields `false` in the public flow and null for a member without the parameter. Either one,
    // or an empty text, falls through to `pages.start`.
    const redirect = notices.followsRedirect && this.#route.snapshot.queryParamMap.get('redirect');
    void this.#navigation.navigateBack(redirect || pages.start);
  }
}
