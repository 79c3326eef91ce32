import { type ModuleWithProviders, NgModule, type Type } from '@angular/core';
import { API_CONFIG, type ApiConfig } from './api-config';

/** The site that served the page is the back end. */
export class DefaultFrontServicesModuleConfig implements ApiConfig {
  readonly url: string = '.';
  readonly web: boolean = true;
}

@NgModule()
export class FrontServicesModule {
  static forRoot(config: Type<ApiConfig>): ModuleWithProviders<FrontServicesModule> {
    return { ngModule: FrontServicesModule, providers: [{ provide: API_CONFIG, useClass: config }] };
  }
}
