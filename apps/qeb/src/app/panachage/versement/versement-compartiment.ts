import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import type { CredentialOrSMSCode, RepartitionCible, RetourCb, VersementEnregistre } from '@zuv/models';
import type { Observable } from 'rxjs';
import { type CompartimentAffilie, PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { buildPostArbitrage } from '../../core/panachage/repartition-cible';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import type { StepSummary } from '../../shared/journey/step.component';

/** The payment's step that leads here, and that the saver goes back to. */
export const AMOUNT_STEP = '/versement/versement-dispositif';

export function retourCb(numContrat: string, codeCompartiment: string): RetourCb {
  const address = `/panachage/${encodeURIComponent(numContrat)}/versement/${encodeURIComponent(codeCompartiment)}`;
  return { paye: `${address}/synthese`, nonPaye: `${address}/reglement` };
}

/** A payment into a compartment. Its amount, rhythm and mode are kept with the payment, its allocation with the contracts. */
@Injectable({ providedIn: 'root' })
export class VersementCompartiment {
  readonly versement = inject(VERSEMENT_PROVIDER);
  readonly panachage = inject(PANACHAGE_PROVIDER);
  private readonly router = inject(Router);

  /** The contract, with its amount and fees. */
  get plan(): DispositifChoisi {
    return this.versement.dispositifsChoisis[0]!;
  }

  /** True when the payment in progress goes into this compartment; else the address of the step that it still lacks. */
  check(numContrat: string, codeCompartiment: string): true | string {
    const { motifLcbft } = this.versement;
    if (this.versement.getDispositifById(numContrat)?.codeCompartiment !== codeCompartiment)
      return AMOUNT_STEP;
    return !motifLcbft || this.versement.isUploadValidated(motifLcbft) || '/versement/pieces-assureur';
  }

  /** What the saver has chosen for this compartment. The allocation that is kept may be another plan's. */
  repartitionFor(numContrat: string, codeCompartiment: string): RepartitionCible | undefined {
    const kept = this.panachage.repartitionCible;
    return kept?.numContrat === numContrat && kept.codeCompartiment === codeCompartiment ? kept : undefined;
  }

  summary(label: string): StepSummary {
    const { libelleDispositifMetier, montantSaisi: amount } = this.plan;
    return {
      title: 'versement#resume.titre',
      lines: [{ label: libelleDispositifMetier, amount, theme: 'c-contract' }],
      total: { label, amount },
    };
  }

  post({ cible }: CompartimentAffilie, credential: CredentialOrSMSCode): Observable<VersementEnregistre> {
    const { montantVersement, modeReglementVersement, periodicite, jourPrelev, motifLcbft } = this.versement;
    const repartition = this.panachage.repartitionCible!;
    return this.panachage.postVersement(cible, {
      ...buildPostArbitrage(repartition),
      isVersementUnique: !!repartition.isVersementUnique,
      montantVersement,
      modeReglement: modeReglementVersement!,
      periodicite,
      jourPrelevement: jourPrelev,
      idLotUploadLcbft: this.versement.lotUploadOf(motifLcbft),
      ...credential,
    });
  }

  /** Gives the card provider's form, and lets the entries outlive the trip there. */
  callPrestaCB({ affiliation, cible }: CompartimentAffilie, reference: string): Observable<string> {
    const { idContrat, numAffilie, numeroContrat, optionsVersement } = affiliation;
    this.versement.addSupportsChoice({ ...this.plan, repartitionCible: this.panachage.repartitionCible });
    this.versement.keepPaiementCb(reference);
    return this.versement.callPrestaCBJyx(
      reference,
      retourCb(numeroContrat, cible.codeCompartiment),
      this.plan.montantSaisi,
      { idContrat, numAffilie },
      optionsVersement.compteReflet,
    );
  }

  /** Puts the entries back after that trip. False when there is nothing to put back. */
  restore(): boolean {
    const isKept = this.versement.restorePaiementCb();
    const repartition = this.versement.dispositifsChoisis[0]?.repartitionCible;
    if (isKept && repartition) this.panachage.saveReparitionCible(repartition);
    return isKept;
  }

  /** The amount stays for a saver who has gone back to it. */
  clear(): void {
    this.panachage.reset();
    if (!this.router.url.startsWith('/versement')) this.versement.reset();
  }
}
