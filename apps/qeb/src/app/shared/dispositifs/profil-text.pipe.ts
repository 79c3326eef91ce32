import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { CodeTextPipe } from '../glossim/code-text.pipe';
import { NoSpaceAndSpecCharPipe } from '../pipes/values.pipe';

/** What a risk profile is called. Insurers write its code with accents and spaces; keys have none. */
@Pipe({ name: 'profilText' })
@Injectable({ providedIn: 'root' })
export class ProfilTextPipe implements PipeTransform {
  private readonly texts = inject(CodeTextPipe);

  transform(code: string | null | undefined): string {
    const key = new NoSpaceAndSpecCharPipe().transform(code);
    return this.texts.transform(key, 'vuxo-core:vuxo#profilRisque.', code);
  }
}
