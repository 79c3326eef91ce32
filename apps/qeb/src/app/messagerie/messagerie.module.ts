import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { MessagerieProviderImpl } from '../core/messagerie/messagerie-provider.impl';
import { MESSAGERIE_PROVIDER } from '../core/messagerie/messagerie.provider';
import { MessagerieState } from '../core/messagerie/messagerie.state';
import { MessagerieRoutingModule } from './messagerie-routing.module';

/** What the account keeper tells the saver: news and received messages. */
@NgModule({
  imports: [MessagerieRoutingModule],
  providers: [
    provideStates([MessagerieState]),
    { provide: MESSAGERIE_PROVIDER, useClass: MessagerieProviderImpl },
  ],
})
export class MessagerieModule {}
