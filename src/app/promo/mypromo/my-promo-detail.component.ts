import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Logger } from '../../core/log/logger';

const log = new Logger('MyPromoDetailComponent');

/** Links to single promotions end here. There is nothing to show of them yet; the log tells which are followed. */
@Component({ selector: 'app-mypromo-detail-public', template: '' })
export class MyPromoDetailComponent {
  constructor() {
    log.info('==', inject(ActivatedRoute).snapshot.params['promokey']);
  }
}
