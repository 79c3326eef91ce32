import { InjectionToken } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';

/** Hands files to the saver. */
export interface Files {
  /** In a browser a download; on an iPhone the saver chooses where it goes, on Android it joins his documents. */
  appSaveAs(fileName: string, file: Blob): Promise<void>;
  /** The name of each file that has joined his documents: the phone doesn't tell him. */
  readonly kept$: Observable<string>;
}

const browserFiles: Files = {
  kept$: NEVER,
  async appSaveAs(fileName, file) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(file);
    link.download = safeFileName(fileName, file.type);
    link.click();
    // some browsers read the address only after the click has ended
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  },
};

export const FILES = new InjectionToken<Files>('FILES', {
  providedIn: 'platform',
  factory: () => browserFiles,
});

const EXTENSIONS: Record<string, string> = {
  'application/pdf': '.pdf',
  'application/vnd.ms-excel': '.xls',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet': '.xlsx',
  'image/jpeg': '.jpg',
  'image/png': '.png',
};

/** Some documents are named after a code or a period: a name gets the extension that it lacks, and no "/" stays. */
export function safeFileName(fileName: string, mediaType: string): string {
  const name = fileName.replace(/[\\/:*?"<>|]/g, '-');
  const extension = EXTENSIONS[mediaType.replace(/;.*/, '')] ?? '';
  return /\.[a-z]{3,4}$/i.test(name) ? name : name + extension;
}
