import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';

/**
 * What a code of the back end is called: its text, else the name that came with it, else the code alone.
 *
 *     {{ document.type | codeText: 'profil#ui.page.profil.document.type.' : document.libelle }}
 */
@Pipe({ name: 'codeText' })
@Injectable({ providedIn: 'root' })
export class CodeTextPipe implements PipeTransform {
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  transform(code: string | null | undefined, prefix: string, name?: string | null): string {
    const { namespace, key } = this.glossim.splitKey(`${prefix}${code}`);
    return (code && this.glossim.loadKey(namespace, key)) || name || code || '';
  }
}
