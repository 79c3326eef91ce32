import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { Pays } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CodeTextPipe } from '../glossim/code-text.pipe';

/** Countries under the names that the saver reads, and in their order. The host loads "vuxo-core:country". */
@Pipe({ name: 'countries' })
export class CountriesPipe implements PipeTransform {
  private readonly codeText = inject(CodeTextPipe);
  private readonly app = inject(APP_PROVIDER);

  transform(pays: readonly Pays[]): (Pays & { name: string })[] {
    const { compare } = new Intl.Collator(this.app.activeLng);
    return pays
      .map(one => ({
        ...one,
        name: this.codeText.transform(one.codeIso3, 'vuxo-core:country#code.', one.country),
      }))
      .sort((one, other) => compare(one.name, other.name));
  }
}
