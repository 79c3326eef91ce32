import type { JournalProviderImpl } from './journal-provider.impl';
import { InjectionToken } from '@angular/core';

export const JOURNAL_PROVIDER = new InjectionToken<JournalProviderImpl>('JOURNAL_PROVIDER');
