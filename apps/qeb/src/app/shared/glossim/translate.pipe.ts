import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { GLOSSIM_PROVIDER, type Interpolation } from '@zuv/comp';

/** The plain text of a key, for attributes, messages and code. In a page use the element `trad`. */
@Pipe({ name: 'translate' })
@Injectable({ providedIn: 'root' })
export class TranslatePipe implements PipeTransform {
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  transform(key: string, interpolation?: Interpolation): string {
    return this.glossim.translateKey(key, { ...interpolation });
  }
}
