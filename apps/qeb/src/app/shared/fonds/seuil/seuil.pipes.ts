import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { InstrumentDeclenchement, Seuil } from '@zuv/models';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { FormatPipe } from '../../pipes/format.pipe';

export const deviseOf = ({ devise }: InstrumentDeclenchement) => (!devise || devise === 'EUR' ? '€' : devise);

function sentenceOf({ type, libelle, sensPlancher }: InstrumentDeclenchement, texts: TranslatePipe): string {
  const price =
    type === 'VPP'
      ? texts.transform('ui.component.seuil_fond.prix_part_fond')
      : `${texts.transform('ui.component.seuil_fond.cours_action')}\u00a0${libelle}`;
  const direction = sensPlancher ? 'ui.component.seuil_fond.superieur' : 'ui.component.seuil_fond.inferieur';
  return `${price} ${texts.transform(direction)}`;
}

/** "Cours de l’action Cardoval supérieur ou égal à" */
@Pipe({ name: 'instrument' })
export class InstrumentPipe implements PipeTransform {
  private readonly texts = inject(TranslatePipe);

  transform(instrument: InstrumentDeclenchement): string {
    return sentenceOf(instrument, this.texts);
  }
}

/** "Cours de l’action Cardoval supérieur ou égal à 36,50 €" */
@Pipe({ name: 'seuil' })
export class SeuilPipe implements PipeTransform {
  private readonly texts = inject(TranslatePipe);
  private readonly format = inject(FormatPipe);

  transform({ instrument, seuil }: Seuil): string {
    return `${sentenceOf(instrument, this.texts)} ${this.format.transform(seuil, 'vl')}\u00a0${deviseOf(instrument)}`;
  }
}
