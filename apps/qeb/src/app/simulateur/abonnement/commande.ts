import { computed, inject, signal } from '@angular/core';
import { type Abonnement, ConsentementBRI } from '@zuv/models';
import { type Observable, of } from 'rxjs';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import type { StepSummary } from '../../shared/journey/step.component';
import { given } from '../niveaux';

/** What both paying pages have: the price, the terms, and the consent of a saver who came without it. Call it in a field. */
export function commande(product: Abonnement, name: string, { isOffered = false } = {}) {
  const simulateur = inject(SIMULATEUR_PROVIDER);
  const flagCgvChecked = signal(simulateur.cgv);
  const price = computed(() => simulateur.getMontantAbonnement(product));
  const lacksConsent = computed(() => !simulateur.hasConsent(ConsentementBRI.NIVEAU_2));
  return {
    flagCgvChecked,
    price,
    lacksConsent,
    /** Why it can't be ordered yet. */
    blocked: computed(() => !flagCgvChecked() && 'simulateur#commande.cgv_manquantes'),
    summary: computed((): StepSummary => ({
      title: name,
      lines: [{ label: 'simulateur#commande.duree', value: 'simulateur#commande.un_an' }],
      total: { label: 'simulateur#commande.prix', amount: isOffered ? 0 : price() },
    })),
    recordConsent: (): Observable<unknown> =>
      lacksConsent() ? simulateur.putIndividuConsentementSimu(given(ConsentementBRI.NIVEAU_2)) : of(null),
  };
}
