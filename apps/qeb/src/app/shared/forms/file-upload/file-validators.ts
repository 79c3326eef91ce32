import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { checkProof, MAX_PROOF_SIZE } from '../../../core/documents/proof-file';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';

export const ACCEPTED_TYPES = ['image/jpeg', 'image/png', 'image/jpg', 'image/gif', 'application/pdf'];

/** Files whose content isn't what their name says. */
const unreadable = new WeakSet<File>();

export const hasWrongFormat = ({ type }: File): boolean => !ACCEPTED_TYPES.includes(type);
export const isTooLarge = ({ size }: File): boolean => size > MAX_PROOF_SIZE;
/** Known once `readContent` has read the file. */
export const isUnreadable = (file: File): boolean => unreadable.has(file);
/** With its dot; empty for a name without one. */
export const extensionOf = ({ name }: File): string => /\.[^.]+$/.exec(name)?.[0] ?? '';

/** Looks into a file that was just chosen. The validators can't wait for that: they know what it has found. */
export async function readContent(file: File): Promise<void> {
  await checkProof(file).catch(() => unreadable.add(file));
}

/** Judges the media type alone. */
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

export function validateFileContent({ value }: AbstractControl<ChosenFiles>): ValidationErrors | null {
  return filesOf(value).some(isUnreadable) ? { fileContent: true } : null;
}

export const FILE_VALIDATORS = [validateFileFormat, validateFileSize, validateFileContent];
