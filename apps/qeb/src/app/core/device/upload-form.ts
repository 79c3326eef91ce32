import { inject } from '@angular/core';
import { isPhone, PLATFORM } from './platform';

/** Wraps a file for the back end. */
export function uploadForm(): (file: File) => FormData {
  const onPhone = isPhone(inject(PLATFORM));
  return file => {
    const form = new FormData();
    form.append('file', file, onPhone ? plainName(file.name) : file.name);
    return form;
  };
}

/** Android's shell writes names with one byte a letter, and leaves quotes as they are. */
export function plainName(name: string): string {
  return name
    .normalize('NFD')
    .replace(/[^\w .-]/g, '')
    .replace(/^ *(?=\.\w+$)/, 'document');
}
