import { NgModule } from '@angular/core';
import { provideStates } from '@ngxs/store';
import { AmedState } from '../core/amed/amed.state';
import { AmedProviderImpl } from './amed-provider.impl';
import { AmedRoutingModule } from './amed-routing.module';
import { AMED_PROVIDER } from './amed.provider';

/** Savings that reach their availability date: collect them, leave them, lock them again or switch them. */
@NgModule({
  imports: [AmedRoutingModule],
  providers: [provideStates([AmedState]), { provide: AMED_PROVIDER, useClass: AmedProviderImpl }],
})
export class AmedModule {}
