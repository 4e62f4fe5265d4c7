/*
 * Runs the analytics service against a simulated airline, first as a browser and then as a phone.
 * One shared sequence of calls is made in each case, and the tests compare what the airline
 * collected with what the plugin was told. Consent decides whether anything is sent at all.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../testing/airline';
import { moment } from '../../../testing/moment';
import { usePhone } from '../../../testing/phone';
import { allowTracking, Analytics } from './analytics.service';

const airline = useAirline();
const contact = { firstName: 'Dewi', mobile: '081234567890' };

function tellAll(): void {
  const analytics = TestBed.inject(Analytics);
  analytics.track('Register', { halcyra_miles: '' });
  analytics.trackOnPhone('User Signin');
  analytics.setContact(contact);
  analytics.track('Booking Success', {});
}

async function collected(): Promise<unknown> {
  // The service's methods return before their requests end, so the reports need a moment to
  // arrive.
  await moment();
  return (await airline().request(new Request('http://navira.test/outside/analytics'))).json();
}

describe('A browser', () => {
  it('reports events and the contact with consent', async () => {
    allowTracking.set(true);
    tellAll();
    // "User Signin" is absent because it went through `trackOnPhone`. The match ignores further
    // fields, such as each report's `visit`.
    expect(await collected()).toMatchObject([
      { event: 'Register', attributes: { halcyra_miles: '' } },
      { contact },
      { event: 'Booking Success' },
    ]);
  });

  it('reports nothing without consent', async () => {
    tellAll();
    expect(await collected()).toEqual([]);
  });
});

describe('A phone', () => {
  const phone = usePhone();

  it('tells its plugin alone, and goes on when that fails', async () => {
    allowTracking.set(true);
    phone().answers['Messaging.trackEvent'] = () => Promise.reject(new Error('Not started'));
    const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
    tellAll();
    expect(await collected()).toEqual([]);
    expect(phone().callsOf('Messaging.setUserAttribute')).toEqual([
      { name: 'USER_ATTRIBUTE_USER_FIRST_NAME', value: 'Dewi' },
      { name: 'USER_ATTRIBUTE_USER_MOBILE', value: '081234567890' },
    ]);
    // The three events are rejected and logged one by one; the two contact attributes between them
    // still go through.
    expect(logged).toHaveBeenCalledTimes(3);
    logged.mockRestore();
  });

  it('tells nothing without consent', async () => {
    tellAll();
    expect([phone().calls, await collected()]).toEqual([[], []]);
  });
});
