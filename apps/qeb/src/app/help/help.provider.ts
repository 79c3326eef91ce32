/*
 * Lets pages inject the help's facade by token, importing its class as a type only.
 */
import type { HelpProviderImpl } from './help-provider.impl';
import { InjectionToken } from '@angular/core';

export const HELP_PROVIDER = new InjectionToken<HelpProviderImpl>('HELP_PROVIDER');
