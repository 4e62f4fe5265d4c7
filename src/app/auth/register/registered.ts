import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { SimpleSignupRequest } from 'contract/account';
import { PageStateService, type RegisterHandover } from '../../core/page-state/page-state.service';

declare module '../../core/page-state/page-state.service' {
  /** Who has registered: all that was entered but the passwords, or only the address of a HalcyraMiles member. */
  interface RegisterHandover extends Partial<Omit<SimpleSignupRequest, 'password' | 'ConfirmPassword'>> {
    email: string;
    SourceRegistration?: 'HALCYRAMILES';
  }
}

/** Leads somebody who has just registered from the form to the page that says how to go on. */
export function injectRegistered() {
  const pageState = inject(PageStateService);
  const router = inject(Router);

  return async (person: RegisterHandover): Promise<void> => {
    pageState.storageRegister = person;
    // In place of the form, which would otherwise be kept with the password on it.
    await router.navigateByUrl('/register/success', { skipLocationChange: true, replaceUrl: true });
  };
}
