import { InjectionToken } from '@angular/core';

/** The secure mailbox, for what stands outside its pages. */
export interface MessagerieProvider {
  /** Fetches an attachment by its file name and offers it to the saver. */
  getDocumentAttache(fileName: string, context: 'news'): void;
}

export const MESSAGERIE_PROVIDER = new InjectionToken<MessagerieProvider>('MESSAGERIE_PROVIDER');
