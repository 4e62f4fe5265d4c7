/*
 * Shows the address that a previous attempt left in storage, and forgets it.
 */
import { Component } from '@angular/core';
import { Logger } from '../../core/log/logger';
import { AuthPageComponent } from '../layout/auth-page.component';
import { existingAccount } from './existing-account';

const log = new Logger('RegisterExistComponent');

/** Tells once that an address has an account already. */
@Component({
  selector: 'app-register-exist',
  imports: [AuthPageComponent],
  template:
    '<app-auth-page leave="none"><p>user exist : <bdi translate="no">{{ email }}</bdi></p></app-auth-page>',
})
export class RegisterExistComponent {
  /**
   * Field initialisers run before the constructor's body, so the address is read before it is
   * removed. It's undefined if nothing was stored.
   */
  protected readonly email = existingAccount.get()?.Email;

  constructor() {
    log.debug(existingAccount.get());
    existingAccount.remove();
  }
}
