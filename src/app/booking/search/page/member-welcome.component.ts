import { Component, inject, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FigurePipe } from '../../../core/money/figure.pipe';
import { catchError, EMPTY, finalize } from 'rxjs';
import { AccountService } from '../../../api/account.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { AuthenticationService } from '../../../core/session/authentication.service';
import { CredentialsService } from '../../../core/session/credentials.service';

/** Greets the member, with the picture and the miles that there are. */
@Component({
  selector: 'app-member-welcome',
  imports: [FigurePipe, TranslatePipe],
  templateUrl: './member-welcome.component.html',
  styleUrl: './member-welcome.component.css',
})
export class MemberWelcomeComponent {
  protected readonly credentials = inject(CredentialsService);
  protected readonly picture = signal('');
  protected readonly isLoading = signal(true);

  /** The picture is there, or will never be. */
  readonly ready = output();

  constructor() {
    const overlays = inject(Overlays);
    inject(AccountService)
      .getProfilePict()
      .pipe(
        catchError(() => EMPTY),
        finalize(() => {
          this.isLoading.set(false);
          this.ready.emit();
        }),
      )
      .subscribe(({ code, img }) => {
        if (code !== 90001) this.picture.set(`data:image/png;base64,${img}`);
      });

    inject(AuthenticationService)
      .retrieveUserDetailTrailMiles()
      // The header shows the card that the device knows.
      .pipe(catchError(() => EMPTY))
      .subscribe(() => {
        if (this.credentials.loyaltyTrailMiles?.status === 'INACTIVEEMAIL')
          void overlays.toast(
            'Please Activate your TrailMiles Account. Check your email for activation link',
            { duration: 2000 },
          );
      });
  }
}
