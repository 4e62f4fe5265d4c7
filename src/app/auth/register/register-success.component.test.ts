/*
 * Taps the real resend button against a simulated back end and counts the requests that leave. The
 * first round fails on purpose, which shows that a failure doesn't block the next try.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { provideCore } from '../../core/provide-core';
import { RegisterSuccessComponent } from './register-success.component';
import { REGISTER_HANDOVER } from './registered';

const airline = useAirline();

it('resends the mail once for a double tap, and again after a failure', async () => {
  const toast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideRouter([]),
      { provide: Overlays, useValue: { cover: () => () => {}, toast } },
    ],
  });
  // Has to come before the page is created, since the page reads the handover while it is
  // constructed.
  TestBed.inject(PageStateService).replace(REGISTER_HANDOVER, { email: 'putri@skyvale.test' });
  const page = TestBed.createComponent(RegisterSuccessComponent);
  await page.whenStable();
  const resend = (page.nativeElement as HTMLElement).querySelector<HTMLElement>('ion-button[fill=outline]')!;
  const requests = vi.spyOn(airline(), 'request');
  const resent = () => requests.mock.calls.filter(([{ url }]) => url.includes('resend-activation')).length;

  // Nothing removes this fault later, so the last tap can only succeed if one request uses it up.
  airline().faults.add({ path: 'resend-activation', status: 503 });
  // The second tap follows without a pause, while the first request is still under way.
  resend.click();
  resend.click();
  await vi.waitFor(() =>
    expect(toast).toHaveBeenCalledWith('page.register.success.notSent', expect.anything()),
  );
  expect(resent()).toBe(1);

  resend.click();
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith('page.register.success.sent', expect.anything()));
  expect(resent()).toBe(2);
});
