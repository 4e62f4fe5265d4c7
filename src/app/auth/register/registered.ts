import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { SimpleSignupRequest } from 'contract/account';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Handover } from '../../core/page-state/handover';
import { InnerPages } from '../../core/routing/inner-pages';

/** The entries of the registration without the passwords. Only the address for a HalcyraMiles member. */
export interface RegisterHandover extends Partial<Omit<SimpleSignupRequest, 'password' | 'ConfirmPassword'>> {
  email: string;
  SourceRegistration?: 'HALCYRAMILES';
}

export const REGISTER_HANDOVER = new Handover<RegisterHandover>(['email'], 'storageRegister');

/** Returns a function that goes from the registration form to the page about its activation mail. */
export function injectRegistered() {
  const pageState = inject(PageStateService);
  const router = inject(Router);
  const innerPages = inject(InnerPages);

  return async (person: RegisterHandover): Promise<void> => {
    pageState.replace(REGISTER_HANDOVER, person);
    // Leaves the form's second step, which has an entry of its own in the history.
    await innerPages.leave();
    // Replaces the form: otherwise Ionic would keep the page, with the password in it.
    await router.navigateByUrl('/register/success', { replaceUrl: true });
  };
}
