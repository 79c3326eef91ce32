import { NgModule } from '@angular/core';
import { JournalProviderImpl } from './journal-provider.impl';
import { JournalRoutingModule } from './journal-routing.module';
import { JOURNAL_PROVIDER } from './journal.provider';

/** What happened on the saver's account. */
@NgModule({
  imports: [JournalRoutingModule],
  providers: [{ provide: JOURNAL_PROVIDER, useClass: JournalProviderImpl }],
})
export class JournalModule {}
