import { type ModuleWithProviders, NgModule, type Type } from '@angular/core';
import { GlossimProviderImpl } from './glossim-provider.impl';
import { API_CONFIG, type GlossimConfig } from './glossim.config';
import { GLOSSIM_PROVIDER } from './glossim.provider';

/** Wires the texts of the application. `GlossimState` is registered with the root store. */
@NgModule({ providers: [{ provide: GLOSSIM_PROVIDER, useClass: GlossimProviderImpl }] })
export class GlossimModule {
  static forRoot(config: Type<GlossimConfig>): ModuleWithProviders<GlossimModule> {
    return { ngModule: GlossimModule, providers: [{ provide: API_CONFIG, useClass: config }] };
  }
}
