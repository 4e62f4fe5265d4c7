import type { AppConfig } from '../../config/schema.ts';
import { demoAddress } from '../frame/addresses.ts';
import { demoAccounts } from './people.ts';

/** The text that is printed when the airline starts. The demo page tells the rest. */
export function announcement(address: string, config: AppConfig): string {
  const [member] = demoAccounts(config);
  return `
Navira is at ${address}

  Try first   search a flight from Jakarta (CGK) to Bali (DPS), and book it
  Pay         choose "Credit Card", and confirm on the gateway's page; no money moves
  Sign in     as ${member!.email} with ${config.loginTestPass}
  Mails       come here with their links, as the airline sends them

  More bookings, members, vouchers and pages to try: ${address}${demoAddress}
`;
}
