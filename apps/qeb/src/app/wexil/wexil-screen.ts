import { inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import type { TagPage } from '../core/atinternet/tag.model';
import type { CarteWexil, ProgressionWexil } from '../core/wexil/wexil-journey.model';
import { projetWexilLabelTag } from '../core/wexil/wexil.model';
import { Journey } from '../shared/journey/journey';
import { ThemeDispositifPipe } from '../shared/pipes/theme.pipe';
import type { CpteRendu } from './cpte-rendu-header.component';
import { WEXIL_PROVIDER } from './wexil.provider';

/** The bar on the last two steps, which the progression doesn't count. */
export const AT_PROPOSITION = 95;
export const AT_VALIDATION = 98;

export function wexilTag(name: string, codeRegroupement: string, codeProjet?: string): TagPage {
  const chapter2 = projetWexilLabelTag[codeProjet ?? ''];
  return {
    name,
    chapter1: 'robo-advisor',
    ...(chapter2 && { chapter2 }),
    level2: 2,
    customVars: { site: { 1: `[${codeRegroupement}]` } },
  };
}

/**
 * What each step after the home does when it opens: it tells the bar, and reads the chosen plan. It reads it once: the
 * validation empties the entries under the open recap.
 */
export function openStep(progression?: ProgressionWexil) {
  const wexil = inject(WEXIL_PROVIDER);
  const carte = wexil.getCarteChoisi()!;
  const { step } = inject(Journey);
  const { urlRetourInfo } = wexil.entries();
  if (progression) wexil.setProgression(progression);
  return {
    carte,
    theme: inject(ThemeDispositifPipe).transform(carte.typeDispositif),
    /** The consultation, from the step that it has opened. */
    backLink: urlRetourInfo?.targetStep === step.path ? urlRetourInfo.urlRetour : undefined,
  };
}

/** The report of what the saver has chosen, on a step that opens only once he has chosen all of it. */
export function getCpteRenduProjet(): CpteRendu {
  const wexil = inject(WEXIL_PROVIDER);
  const { codeProjet, profil } = wexil.getSouhait()!;
  return {
    plan: wexil.getCarteChoisi()!.libelleCarte,
    projet: wexil.projetText(codeProjet),
    profil: wexil.profilTitle(profil),
    echeance: wexil.getDureeChoisi()!.dateRealisation,
  };
}

/** The price for a plan; null where the back end gives none. */
export function tarifOf({ codeDispositifMetier }: CarteWexil) {
  const wexil = inject(WEXIL_PROVIDER);
  return rxResource({
    stream: () => wexil.getTarifsWexil().pipe(map(tarifs => tarifs[codeDispositifMetier] ?? null)),
  });
}
