import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { SimpleSignupRequest } from 'contract/account';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Handover } from '../../core/page-state/handover';
import { InnerPages } from '../../core/routing/inner-pages';

/** Who has registered: all that was entered but the passwords, or only the address of a HalcyraMiles member. */
export interface RegisterHandover extends Partial<Omit<SimpleSignupRequest, 'password' | 'ConfirmPassword'>> {
  email: string;
  SourceRegistration?: 'HALCYRAMILES';
}

export const REGISTER_HANDOVER = new Handover<RegisterHandover>(['email'], 'storageRegister');

/** Leads somebody who has just registered from the form to the page that says how to go on. */
export function injectRegistered() {
  const pageState = inject(PageStateService);
  const router = inject(Router);
  const innerPages = inject(InnerPages);

  return async (person: RegisterHandover): Promise<void> => {
    pageState.replace(REGISTER_HANDOVER, person);
    // The form's second step has an entry of its own.
    await innerPages.leave();
    // In place of the form, which would otherwise be kept with the password on it.
    await router.navigateByUrl('/register/success', { replaceUrl: true });
  };
}
