import { NgModule } from '@angular/core';
import { ARTICLE83_PROVIDER } from '../core/documents/article83/article83.provider';
import { Article83ProviderImpl } from './article83/article83-provider.impl';
import { RachatProviderImpl } from './rachat-provider.impl';
import { RACHAT_PROVIDER } from './rachat.provider';
import { RachatRoutingModule } from './rachat-routing.module';

/** Withdrawals: at once, early, or in instalments. */
@NgModule({
  imports: [RachatRoutingModule],
  providers: [
    { provide: RACHAT_PROVIDER, useClass: RachatProviderImpl },
    { provide: ARTICLE83_PROVIDER, useClass: Article83ProviderImpl },
  ],
})
export class RachatModule {}
