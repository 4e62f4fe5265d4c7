import { email, pattern, required, schema, validate } from '@angular/forms/signals';
import type { SimpleSignupRequest } from 'contract/account';
import { ValidationRegex } from '../../core/constants/validation-regex';
import { dateTostring } from '../../core/dates/calendar';
import { nationalNumber } from '../../core/meant';
import type { Country } from '../../shared/countries/country-list';

/** What the registration page asks for. */
export interface Registration {
  title: string;
  gender: SimpleSignupRequest['Gender'] | '';
  firstname: string;
  lastname: string;
  /** "YYYY-MM-DD" */
  dob: string;
  /** The country of the phone number. */
  country: Country;
  phone: string;
  email: string;
  password: string;
  confirmPassword: string;
}

export const blankRegistration: Registration = {
  title: '',
  gender: '',
  firstname: '',
  lastname: '',
  dob: '',
  country: { name: '', dial_code: '', code: '' },
  phone: '',
  email: '',
  password: '',
  confirmPassword: '',
};

/** With the country's code, as it is sent: without it, the numbers of some countries are too short. */
function isPhone(typed: string, { dial_code }: Country): boolean {
  const number = `${dial_code?.replace(/\D/g, '') ?? ''}${nationalNumber(typed, dial_code)}`;
  return ValidationRegex.PHONE_NUMBER_INTER_REGEX.test(number);
}

export const registrationRules = schema<Registration>((fields) => {
  required(fields.title);
  required(fields.gender);
  required(fields.firstname);
  pattern(fields.firstname, ValidationRegex.ALPHA_SPACE_REGEX, {
    message: 'page.register.error.firstnameValid',
  });
  required(fields.lastname);
  pattern(fields.lastname, ValidationRegex.ALPHA_SPACE_REGEX, {
    message: 'page.register.error.lastnameValid',
  });
  required(fields.dob);
  required(fields.country.name);
  required(fields.phone);
  validate(fields.phone, ({ value, valueOf }) =>
    !value() || isPhone(value(), valueOf(fields.country))
      ? undefined
      : { kind: 'pattern', message: 'page.register.error.phoneValid' },
  );
  required(fields.email, { message: 'page.register.error.emailReq' });
  email(fields.email, { message: 'page.register.error.emailValid' });
  // The back end judges the password.
  required(fields.password);
  required(fields.confirmPassword);
});

export function signUpRequest(entry: Registration, source: string): SimpleSignupRequest {
  return {
    email: entry.email,
    password: entry.password,
    ConfirmPassword: entry.confirmPassword,
    Dob: dateTostring(entry.dob),
    FirstName: entry.firstname,
    LastName: entry.lastname,
    // The back end accepts only "M" and "F". If the traveller leaves the question open, the title answers it.
    Gender: entry.gender || (/^(mr|mstr)$/i.test(entry.title) ? 'M' : 'F'),
    IsLoyalty: false,
    IsSubscriber: true,
    OrganizationCode: 'ZV',
    PhoneNoCode: entry.country.dial_code ?? '',
    PhoneNo: nationalNumber(entry.phone, entry.country.dial_code),
    Referral: '',
    Title: entry.title,
    Source: source,
  };
}
