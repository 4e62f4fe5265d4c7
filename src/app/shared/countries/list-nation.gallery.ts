/*
 * Puts the nationality placeholder on a page inside Ionic's scrolling content, and is the default
 * export of its module.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ListNationComponent } from './list-nation.component';

@Component({
  selector: 'app-list-nation-gallery',
  imports: [IonContent, ListNationComponent],
  template: '<ion-content><div class="page"><app-list-nation /></div></ion-content>',
})
export default class ListNationGallery {}
