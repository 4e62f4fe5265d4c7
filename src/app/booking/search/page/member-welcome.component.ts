/*
 * Gives its template the member's credentials and the store with picture and miles. It starts no
 * loading itself and provides no store, so an ancestor must do both, as BookComponent does through
 * its providers and BookStore.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MilesPipe } from '../../../core/money/miles.pipe';
import { CredentialsService } from '../../../core/session/credentials.service';
import { MemberWelcomeStore } from './member-welcome.store';

/** Greets the member, with the picture and the miles that there are. */
@Component({
  selector: 'app-member-welcome',
  imports: [MilesPipe, TranslatePipe],
  templateUrl: './member-welcome.component.html',
  styleUrl: './member-welcome.component.css',
})
export class MemberWelcomeComponent {
  protected readonly credentials = inject(CredentialsService);
  protected readonly welcome = inject(MemberWelcomeStore);
}
