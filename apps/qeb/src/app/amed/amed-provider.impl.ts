import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type { CredentialOrSMSCode, Operation, PositionDispositif, SyntheseAmed } from '@zuv/models';
import { frenchDay, sumAmounts } from '@zuv/utils';
import { forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import {
  ClearAmed,
  ClearRepartitionParFondAmed,
  GetAmedRequest,
  SetCurrentStepSaisieAmed,
  SetRegleAmed,
  SetRepartitionDispositifAmed,
  SetRepartitionParFondAmed,
  SetSouhaitAmed,
  SetStepsSaisieAmed,
  ValidateOperationAmedRequest,
  ValidateOperationAmedSuccess,
} from '../core/amed/amed.action';
import {
  type CarteDispositifInstructions,
  type FondAmed,
  type RepartitionDispositif,
  type Souhait,
  type StepAmed,
  stepKey,
} from '../core/amed/amed.model';
import { AmedState } from '../core/amed/amed.state';
import { NewDispositifRequest } from '../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../core/dispositifs/dispositifs.state';
import { GrillePiloteProvider } from '../core/dispositifs/grille-pilote/grille-pilote.provider';
import { GetDispositifsRequest } from '../core/entreprise/entreprise.action';
import { EntrepriseState } from '../core/entreprise/entreprise.state';
import { type ClosedForm, closedForm } from '../core/operation/option-forms/form-state';
import { OptionFormsProvider } from '../core/operation/option-forms/option-forms.provider';
import { Requests } from '../core/store/requests';
import { type ChoixAmed, montantMin, montantsPayes, pourcentagesAmed } from './pourcentages';
import {
  getCarteDispositifInstructions,
  instructionRachat,
  isRecapInEuro,
  regleAmed,
  stepChain,
} from './regles';

/** The choice for savings that become available. */
@Injectable()
export class AmedProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly forms = inject(OptionFormsProvider);
  private readonly pilotage = inject(GrillePiloteProvider);

  private readonly dispositifs = this.store.selectSignal(DispositifsState.allDispositifs);
  private readonly cartes = this.store.selectSignal(AmedState.regleAmed);
  private readonly repartitionParFond = this.store.selectSignal(AmedState.repartitionParFond);
  private readonly switchForm = this.store.selectSignal(AmedState.switchForm);

  readonly opeAmed = this.store.selectSignal(AmedState.getOpeAmed);
  readonly montantReparti = this.store.selectSignal(AmedState.getSouhaitForm);
  readonly repartitionAmedForm = this.store.selectSignal(AmedState.getRepartitionDispositifAmedForm);
  readonly syntheseOperation = this.store.selectSignal(AmedState.getSyntheseOperation);
  private readonly chain = this.store.selectSignal(AmedState.getSteps);
  readonly steps = computed(() => this.chain() ?? []);

  readonly montantSource = computed(() => this.opeAmed()?.specifiqueEcheanceLegale?.montantSource ?? 0);
  readonly montantMin = computed(() => montantMin(this.montantSource()));
  /** Undefined until the form and its targets are loaded. */
  readonly regleAmed = computed(() => {
    const [operation, cartes] = [this.opeAmed(), this.cartes()];
    return operation && cartes && regleAmed(operation, cartes);
  });
  readonly isRecapInEuro = computed(() => isRecapInEuro(this.steps(), this.switchForm()));

  // The form

  /** Loads it with its targets, or tells why it can't be answered. */
  getAmed(idOpeInd: string): Observable<{ operation?: Operation; closed?: ClosedForm }> {
    return this.store.dispatch(new GetAmedRequest(idOpeInd)).pipe(
      map(() => this.store.selectSnapshot(AmedState.getOpeAmed)),
      switchMap(operation => {
        if (!operation)
          return this.forms
            .getBulletinOptions(idOpeInd)
            .pipe(map(form => ({ closed: closedForm(form, 'amed') ?? 'late' })));
        // Such a form couldn't be loaded: the saver would share 0 €.
        if (typeof operation.specifiqueEcheanceLegale?.montantSource !== 'number')
          throw new Error(`${idOpeInd} has no amount`);
        return this.getRegleAmed(operation).pipe(map(() => ({ operation })));
      }),
    );
  }

  private getRegleAmed({ operationCollective, idEnt, instructions }: Operation): Observable<void> {
    const dispositifParam = { codeLangueIso2: this.store.selectSnapshot(GlossimState.languageCode) };
    const request = new GetDispositifsRequest({
      idEnt: operationCollective?.idEntreprise ?? idEnt ?? '',
      dispositifParam,
    });
    return forkJoin([
      // The slice keeps the last answer, whoever asked: read it as ours arrives.
      this.store.dispatch(request).pipe(map(() => this.store.selectSnapshot(EntrepriseState.dispositifs))),
      this.store.dispatch(new NewDispositifRequest()),
    ]).pipe(
      switchMap(([offered]) => {
        const cartes = (type: 'ARB' | 'REINV') =>
          getCarteDispositifInstructions(
            instructions,
            type,
            offered?.dispositifs ?? [],
            this.dispositifs() ?? [],
          );
        return this.store.dispatch(
          new SetRegleAmed({ arbitrage: cartes('ARB'), reblocage: cartes('REINV') }),
        );
      }),
    );
  }

  getCarte({ code, operation }: StepAmed): CarteDispositifInstructions | undefined {
    return this.cartes()?.[operation].find(({ codeDispositifMetier }) => codeDispositifMetier === code);
  }

  /** The saver's own sub-plan; it follows a change of its profile. */
  getDispositif(idDispositif: string): PositionDispositif | undefined {
    return this.dispositifs()?.find(plan => plan.idDispositif === idDispositif);
  }

  // The entries

  setSouhait({ collected, current }: Souhait): void {
    this.store.dispatch(new SetSouhaitAmed({ collected, current }));
  }

  /** Stores the amounts and their chain of steps, whose funds are entered anew. */
  setDetailSaisieSteps(repartition: RepartitionDispositif): void {
    this.store.dispatch([
      new SetRepartitionDispositifAmed(repartition),
      new ClearRepartitionParFondAmed(),
      new SetStepsSaisieAmed(stepChain(repartition, this.cartes()!)),
    ]);
  }

  setCurrentStep(step: StepAmed): void {
    this.store.dispatch(new SetCurrentStepSaisieAmed(step));
  }

  /** The first one while none is current; null after the last. */
  calculNextStep(): StepAmed | null {
    const current = this.store.selectSnapshot(AmedState.getCurrentStep);
    const steps = this.store.selectSnapshot(AmedState.getSteps) ?? [];
    return steps[steps.findIndex(step => current && stepKey(step) === stepKey(current)) + 1] ?? null;
  }

  getMontantRepartitionDispositif({ code, operation }: StepAmed): number {
    const form = this.repartitionAmedForm();
    return (operation === 'reblocage' ? form?.reblocage : form?.arbitrage[code]) ?? 0;
  }

  /** What a step was left with; undefined before that. */
  getFormValue(step: StepAmed): FondAmed[] | undefined {
    return this.repartitionParFond()?.[stepKey(step)];
  }

  /** A step that was not entered yet starts in the unit of the first one. */
  getSwitchFormValue(step: StepAmed): 'euros' | 'pourcentage' {
    const units = this.switchForm();
    return (units?.[stepKey(step)] ?? units?.[stepKey(this.steps()[0] ?? step)])?.switchValue ?? 'euros';
  }

  setRepartitionParFond(step: StepAmed, fonds: FondAmed[], switchValue: 'euros' | 'pourcentage'): void {
    this.store.dispatch(new SetRepartitionParFondAmed(step, fonds, switchValue));
  }

  /** In the order of the chain. */
  getRepartitionParFond() {
    return this.steps().map(step => ({
      type: step.operation,
      carte: this.getCarte(step)!,
      montant: this.getMontantRepartitionDispositif(step),
      fonds: this.getFormValue(step) ?? [],
    }));
  }

  /** The choice as it will be paid. */
  getRecap() {
    const choix = this.choix();
    const payes = montantsPayes(choix);
    const montants = [...payes.fonds];
    return {
      ...payes,
      /** The saver has entered other euros. */
      isRounded:
        payes.collected !== choix.collected ||
        payes.maintien !== choix.maintien ||
        choix.fonds.some(({ montant }, place) => montant !== payes.fonds[place]),
      steps: this.getRepartitionParFond().map(step => {
        const fonds = step.fonds.map(fond => ({ ...fond, montant: montants.shift()! }));
        return { ...step, fonds, montant: sumAmounts(fonds.map(({ montant }) => montant)) };
      }),
    };
  }

  private choix(): ChoixAmed {
    return {
      montantSource: this.montantSource(),
      collected: this.montantReparti()?.collected ?? 0,
      maintien: this.repartitionAmedForm()?.maintien ?? 0,
      fonds: this.getRepartitionParFond().flatMap(({ fonds }) => fonds),
      idRachat: instructionRachat(this.opeAmed()!)?.idInstruction,
    };
  }

  clear(): void {
    this.store.dispatch(new ClearAmed());
  }

  // Sending

  /** Saves the profiles of these managed parts again, as they are. Emits once all are accepted. */
  majProfilPilotage(dispositifs: readonly PositionDispositif[]): Observable<unknown> {
    const updates = dispositifs.map(({ idDispositif, profilePilotageDto: saved, typePilotage }) => {
      const profil = saved?.profilDeRisque ?? '';
      const day = typePilotage !== 'Gestion profilée' && saved?.dateHorizonPlacement;
      const [year, month] = day ? frenchDay(day).split('-') : [];
      return this.pilotage.putOptionsPilotage(
        idDispositif,
        day ? { profil, horizon: `${month}/${year}` } : { profil },
      );
    });
    return updates.length ? forkJoin(updates) : of(null);
  }

  /** A refusal is recorded as `OPERATION_AMED_ERROR`, and the stream ends without an answer. */
  executeAmed(credential: CredentialOrSMSCode): Observable<SyntheseAmed> {
    const shares = pourcentagesAmed(this.choix());
    return this.requests
      .ask(new ValidateOperationAmedRequest({ ...credential, ...shares }), ValidateOperationAmedSuccess)
      .pipe(map(({ payload }) => payload));
  }
}
