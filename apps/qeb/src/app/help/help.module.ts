import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { SmbState } from '../core/egain/smb/smb.state';
import { STATES } from '../core/help-states';
import { HelpProviderImpl } from './help-provider.impl';
import { HelpRoutingModule } from './help-routing.module';
import { HELP_PROVIDER } from './help.provider';

/** The help centre: answers, tutorials, ways to reach an adviser, and the secure mailbox. */
@NgModule({
  imports: [HelpRoutingModule],
  providers: [provideStates([...STATES, SmbState]), { provide: HELP_PROVIDER, useClass: HelpProviderImpl }],
})
export class HelpModule {}
