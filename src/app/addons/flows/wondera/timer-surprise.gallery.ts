/*
 * Shows the countdown banner alone on a page, with a target that lies ahead whenever the page is
 * opened.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { dateAdd, getNowDate } from '../../../core/dates/calendar';
import { SURPRISE_TIME, TimerSurpriseComponent } from './timer-surprise.component';

@Component({
  selector: 'app-timer-surprise-gallery',
  imports: [IonContent, TimerSurpriseComponent],
  template: '<ion-content><div class="page"><app-timer-surprise /></div></ion-content>',
})
export default class TimerSurpriseGallery {}

/**
 * A factory, so that the 26 hours count from the moment the token is injected. The first tick
 * shows 1 day and 01:59:59.
 */
export const providers = [{ provide: SURPRISE_TIME, useFactory: () => dateAdd(getNowDate(), 26, 'h') }];
