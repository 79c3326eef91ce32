import { Directive, inject } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';

/** A press leads to the page before. */
@Directive({ selector: '[appBtnBack]', host: { '(click)': 'app.back()' } })
export class BtnBackDirective {
  protected readonly app = inject(APP_PROVIDER);
}
