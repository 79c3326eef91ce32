import { InjectionToken } from '@angular/core';

/** Hands files to the saver. */
export interface Files {
  /** In a browser a download; on a phone the saver chooses where it goes. */
  appSaveAs(fileName: string, file: Blob): Promise<void>;
}

const browserFiles: Files = {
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
