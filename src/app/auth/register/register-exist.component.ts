import { Component } from '@angular/core';
import { AuthPageComponent } from '../layout/auth-page.component';
import { existingAccount } from './existing-account';

/** Tells once that an address has an account already. */
@Component({
  selector: 'app-register-exist',
  imports: [AuthPageComponent],
  template: '<app-auth-page leave="none"><p>user exist : {{ email }}</p></app-auth-page>',
})
export class RegisterExistComponent {
  protected readonly email = existingAccount.get()?.Email;

  constructor() {
    existingAccount.remove();
  }
}
