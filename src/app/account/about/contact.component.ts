/*
 * Holds the contact page's content as data: titled groups of channels, which the template file
 * lays out. The web addresses come from the app's configuration, while pictures and texts are
 * named here.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import logoWhatsapp from 'ionicons/svg/logo-whatsapp.svg' with { loader: 'text' };
import openOutline from 'ionicons/svg/open-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import { injectWayBack } from '../../core/routing/way-back';
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';

/**
 * The two optional fields are independent. The second call centre entry has a page but no sign, so
 * it is a link with the WhatsApp icon; the first has a sign but no page, so it is plain text.
 */
interface Channel {
  /** The path of a picture. Without one, the WhatsApp icon is shown. */
  sign?: string;
  /** A text, or its key. */
  text: string;
  /** The address of a web page. Without one, the channel is plain text. */
  page?: string;
}

/** The ways to reach the airline. */
@Component({
  selector: 'app-account-contactus',
  imports: [HeaderComponent, IconComponent, IonContent, NgTemplateOutlet, PictureComponent, TranslatePipe],
  templateUrl: './contact.component.html',
  styleUrl: './contact.component.css',
})
export class AccountContactusComponent {
  /**
   * Must stay above `groups`, whose initializer reads it: class fields are set in the order in
   * which they are written.
   */
  readonly #pages = inject(APP_CONFIG).contactPages;

  protected readonly leave = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);
  /**
   * Titles may be keys or plain words, such as 'Follow Us'. Write picture paths and keys out
   * whole, in quotes: the tests in `scripts` search the sources for them as text, and a picture
   * path joined from pieces would not be recognised.
   */
  protected readonly groups: readonly { title: string; channels: readonly Channel[] }[] = [
    {
      title: 'page.contactus.label.callcenter.title',
      channels: [
        { sign: '/pictures/headset.svg', text: 'page.contactus.label.callcenter.phone1' },
        { text: 'page.contactus.label.callcenter.phone2', page: this.#pages.chat },
      ],
    },
    {
      title: 'page.contactus.label.question.title',
      channels: [
        { sign: '/pictures/telephone.svg', text: 'page.contactus.label.question.phone' },
        { sign: '/pictures/envelope.svg', text: 'page.contactus.label.question.email' },
        { sign: '/pictures/globe.svg', text: 'page.contactus.label.question.site' },
      ],
    },
    {
      title: 'Follow Us',
      channels: [
        { sign: '/pictures/camera.svg', text: 'Instagram', page: this.#pages.instagram },
        { sign: '/pictures/bird.svg', text: 'Twitter', page: this.#pages.twitter },
        { sign: '/pictures/friends.svg', text: 'Facebook', page: this.#pages.facebook },
      ],
    },
    {
      title: 'Our Basecamp',
      channels: [{ sign: '/pictures/office.svg', text: 'page.contactus.label.question.address' }],
    },
  ];

  /**
   * Registers the two icons that don't come from a picture path, before the template is first
   * rendered.
   */
  constructor() {
    addIcons({ logoWhatsapp, openOutline });
  }
}
