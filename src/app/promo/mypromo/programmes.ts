import type { AuthCredentials } from '../../core/session/auth-credentials';
import type { CredentialsService } from '../../core/session/credentials.service';
import { isSkyvale } from '../../core/session/is-skyvale';
import type { SearchEntryState } from '../../travel/search/search-handover';

type PromoData = NonNullable<SearchEntryState['promoData']>;

export interface Programme extends PromoData {
  label: string;
  picture: string;
  /** Its page on the airline's site. */
  page: string;
}

/** The airline's fare programmes, each with the promo code for a member's search. */
export const programmes: readonly Programme[] = [
  {
    label: 'Swivo Flight',
    type: 'Swivo',
    code: 'JZWUWSI',
    picture: 'swivo-flight.png',
    page: '/swivo-flight',
  },
  { label: 'My DUO', type: 'Duo', code: 'QQKKF', picture: 'my-duo.png', page: '/my-duo-flight' },
  {
    label: 'Kinfolk Pack',
    type: 'Family',
    code: 'GXW',
    picture: 'kinfolk-pack.png',
    page: '/en/kinfolkpack-promo',
  },
  { label: 'Her Journey', type: 'Hjn', code: '', picture: 'her-journey.png', page: '/her-journey' },
];

/**
 * Returns the promotion for a member's search. A company's members get its discount, except with "Duo".
 * Undefined for travellers who aren't the airline's own members: they can only read about the programme.
 */
export function promoDataOf(
  { type, code }: Programme,
  {
    credentials,
    familyCorpMember,
  }: { credentials?: Partial<AuthCredentials> } & Pick<CredentialsService, 'familyCorpMember'>,
): PromoData | undefined {
  if (!isSkyvale(credentials)) return undefined;
  const discount = familyCorpMember?.items.AccountRequestor?.PartnerCorpDiscount;
  return { type, code: (type !== 'Duo' && discount) || code };
}
