import { NgModule } from '@angular/core';
import { ConfigProviderImpl } from './config-provider.impl';
import { CONFIG_PROVIDER } from './config.provider';

@NgModule({ providers: [{ provide: CONFIG_PROVIDER, useClass: ConfigProviderImpl }] })
export class ConfigModule {}
