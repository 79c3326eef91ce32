import { Directive, type Provider, signal, type Type } from '@angular/core';
import { type ControlValueAccessor, NG_VALIDATORS, NG_VALUE_ACCESSOR } from '@angular/forms';
import type { ChosenFiles } from '../../../core/documents/proofs';
import { FILE_VALIDATORS } from './file-validators';

/** Makes a widget the accessor of a form field, which a refused file makes invalid. */
export function provideFilesControl(widget: Type<FilesControl>): Provider[] {
  return [
    { provide: NG_VALUE_ACCESSOR, useExisting: widget, multi: true },
    FILE_VALIDATORS.map(useValue => ({ provide: NG_VALIDATORS, useValue, multi: true })),
  ];
}

/** A form field whose value is a list of files. */
@Directive()
export abstract class FilesControl implements ControlValueAccessor {
  protected readonly disabled = signal(false);
  private changed?: (files: readonly File[]) => void;
  private touched?: () => void;

  abstract writeValue(value: ChosenFiles): void;

  registerOnChange(changed: (files: readonly File[]) => void): void {
    this.changed = changed;
  }

  registerOnTouched(touched: () => void): void {
    this.touched = touched;
  }

  setDisabledState(disabled: boolean): void {
    this.disabled.set(disabled);
  }

  protected tellForm(files: readonly File[]): void {
    this.touched?.();
    this.changed?.(files);
  }
}
