import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { MAX_PROOF_SIZE } from '../../../core/documents/proof-file';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';

export const ACCEPTED_TYPES = ['image/gif', 'image/jpeg', 'image/png', 'image/jpg', 'application/pdf'];

export const hasWrongFormat = ({ type }: File): boolean => !ACCEPTED_TYPES.includes(type);
export const isTooLarge = ({ size }: File): boolean => size > MAX_PROOF_SIZE;
export const extensionOf = ({ name }: File): string => name.slice(name.lastIndexOf('.'));

/** Judges the media type alone; the back end looks at the content. */
export function validateFileFormat({ value }: AbstractControl<ChosenFiles>): ValidationErrors | null {
  const fileFormat = filesOf(value)
    .filter(hasWrongFormat)
    .map(file => ({ filename: file.name, ext: extensionOf(file) }));
  return fileFormat.length ? { fileFormat } : null;
}

export function validateFileSize({ value }: AbstractControl<ChosenFiles>): ValidationErrors | null {
  const fileSize = filesOf(value)
    .filter(isTooLarge)
    .map(({ name }) => ({ filename: name }));
  return fileSize.length ? { fileSize } : null;
}

export const FILE_VALIDATORS = [validateFileFormat, validateFileSize];
