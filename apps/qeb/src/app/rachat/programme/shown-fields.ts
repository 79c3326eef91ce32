import { afterRenderEffect, type Signal } from '@angular/core';
import type { FormGroup } from '@angular/forms';

/** A field that leaves the page takes its validators along, but not its errors: this judges them anew. */
export function judgeShownFields(form: FormGroup, value: Signal<unknown>): void {
  afterRenderEffect(() => {
    value();
    for (const control of Object.values(form.controls)) control.updateValueAndValidity({ emitEvent: false });
  });
}
