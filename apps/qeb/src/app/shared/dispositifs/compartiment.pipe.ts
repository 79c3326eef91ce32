import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { CodeTextPipe } from '../glossim/code-text.pipe';

/** The name of a contract's compartment. Pages about operations show the back end's own, which is French. */
@Pipe({ name: 'compartiment' })
@Injectable({ providedIn: 'root' })
export class CompartimentPipe implements PipeTransform {
  private readonly codeText = inject(CodeTextPipe);

  transform(compartiment: { codeCompartiment: string; libelleCompartiment?: string | null }): string {
    const { codeCompartiment, libelleCompartiment } = compartiment;
    return this.codeText.transform(codeCompartiment, 'ui.label.nature_poche.', libelleCompartiment);
  }
}
