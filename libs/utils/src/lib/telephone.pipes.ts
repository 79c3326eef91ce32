import { NgModule, Pipe, type PipeTransform } from '@angular/core';
import { formatPhone } from './format-phone';

/** 0612345678 is shown as 06 12 34 56 78. */
@Pipe({ name: 'telephoneSpace' })
export class TelephoneSpacePipe implements PipeTransform {
  transform(number: string | null | undefined): string {
    return formatPhone(number ?? '');
  }
}

/** Hides the last two pairs of a spaced number: 06 12 34 ** **. */
@Pipe({ name: 'telephoneAnonyme' })
export class TelephoneAnonymePipe implements PipeTransform {
  transform(number: string | null | undefined): string {
    return number?.replace(/\d(?=.{0,4}$)/g, '*') ?? '';
  }
}

@NgModule({
  imports: [TelephoneSpacePipe, TelephoneAnonymePipe],
  exports: [TelephoneSpacePipe, TelephoneAnonymePipe],
})
export class FrontUtilsModule {}
