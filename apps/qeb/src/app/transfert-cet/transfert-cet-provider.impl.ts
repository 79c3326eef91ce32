import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import type { CredentialOrSMSCode, DispositifEntreprise, Operation, PositionDispositif } from '@zuv/models';
import { removeDuplicates, splitAmount } from '@zuv/utils';
import { forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import { transfertCadre } from '../core/constants/transfert-cadre';
import { NewDispositifRequest } from '../core/dispositifs/dispositifs.action';
import { DispositifsState } from '../core/dispositifs/dispositifs.state';
import { GetDispositifsRequest } from '../core/entreprise/entreprise.action';
import { EntrepriseState } from '../core/entreprise/entreprise.state';
import { type ClosedForm, closedForm } from '../core/operation/option-forms/form-state';
import { OptionFormsProvider } from '../core/operation/option-forms/option-forms.provider';
import { Requests } from '../core/store/requests';
import {
  ClearCet,
  ClearRepartitionParFondCet,
  PostBulletinsOptionsTransfert,
  PostBulletinsOptionsTransfertSuccess,
  SetCurrentStepCet,
  SetDetailSaisieSteps,
  SetRepartitionParFondCet,
  SetTransfertForm,
  SetTransfertOp,
} from '../core/transfert-perco/cet.action';
import type { FondTransfert, TransfertForm } from '../core/transfert-perco/cet.model';
import { CetState } from '../core/transfert-perco/cet.state';
import { cadreTransfert } from '../core/utils/cadre-transfert';
import type { SwitchValue } from '../core/constants/montant-pourcent';
import { answerOf, nextStep, totalDays, valueOfDays } from './jours';

/** The transfer of days of leave into plans. */
@Injectable()
export class TransfertCetProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly forms = inject(OptionFormsProvider);

  private readonly offered = this.store.selectSignal(CetState.getDispositifs);
  private readonly held = this.store.selectSignal(DispositifsState.allDispositifs);
  private readonly chain = this.store.selectSignal(CetState.getSteps);
  private readonly repartitionParFond = this.store.selectSignal(CetState.getRepartitionTransForm);
  private readonly switchForm = this.store.selectSignal(CetState.getSwitchForm);

  readonly opeCet = this.store.selectSignal(CetState.getOpeCet);
  readonly transferttReparti = this.store.selectSignal(CetState.getTransfertForm);
  readonly joursParPlan = this.store.selectSignal(CetState.getRepartitionDispositif);
  readonly steps = computed(() => this.chain() ?? []);

  /** A campaign of an unknown kind is spoken of as a time-savings account. */
  readonly cadre = computed(
    () => cadreTransfert(this.opeCet()?.operationCollective?.cadre ?? '') ?? transfertCadre.CADRE_CET,
  );
  /** Where days can go: the first sub-plan of each plan stands for it. */
  readonly plans = computed(() => removeDuplicates(this.offered() ?? [], 'codeDispositifMetier'));
  readonly nbjoursSaisi = computed(() => totalDays(this.transferttReparti() ?? { days: 0, abdDays: 0 }));
  /** What those days are worth, when they have a value. */
  readonly montantjoursVal = computed(() => valueOfDays(this.opeCet() ?? {}, this.nbjoursSaisi()));

  /** The plans that get days, in the order of their pages. Their values add up to that of all days. */
  readonly maRepartition = computed(() => {
    const jours = this.steps().map(code => this.joursParPlan()?.[code] ?? 0);
    const montant = this.montantjoursVal();
    const montants = montant ? splitAmount(montant, jours) : [];
    return this.steps().map((code, place) => ({
      plan: this.plans().find(({ codeDispositifMetier }) => codeDispositifMetier === code)!,
      jours: jours[place] ?? 0,
      montant: montants[place],
      switchValue: this.switchForm()?.[code] ?? (montants[place] ? 'euros' : 'pourcentage'),
      fonds: this.repartitionParFond()?.[code] ?? [],
    }));
  });

  // The form

  /** Loads it with the plans that are open to it, or tells why it can't be answered. */
  getTransfertOp(idOpeInd: string): Observable<{ operation?: Operation; closed?: ClosedForm }> {
    return this.forms.getBulletinOptions(idOpeInd).pipe(
      switchMap(operation => {
        const closed = closedForm(operation, 'cet');
        if (closed || !operation) {
          this.clear();
          return of({ closed });
        }
        return forkJoin([
          this.getDispositifs(operation.idEnt ?? ''),
          this.store.dispatch(new NewDispositifRequest()),
        ]).pipe(
          switchMap(([dispositifs]) => this.store.dispatch(new SetTransfertOp(operation, dispositifs))),
          map(() => ({ operation })),
        );
      }),
    );
  }

  private getDispositifs(idEnt: string): Observable<DispositifEntreprise[]> {
    const codeLangueIso2 = this.store.selectSnapshot(GlossimState.languageCode);
    const dispositifParam = { typeBO: 'CET', statut: 'Actif', codeLangueIso2 };
    // The slice keeps the last answer, whoever asked: read it as ours arrives.
    return this.store
      .dispatch(new GetDispositifsRequest({ idEnt, dispositifParam }))
      .pipe(map(() => this.store.selectSnapshot(EntrepriseState.dispositifs)?.dispositifs ?? []));
  }

  /** The sub-plans of a plan with the funds that they offer. A managed one follows the saver's choice of a profile. */
  getDispositifsOfPlan(code: string): PositionDispositif[] {
    return (this.offered() ?? [])
      .filter(({ codeDispositifMetier }) => codeDispositifMetier === code)
      .map(offered => ({
        ...(this.held()?.find(({ idDispositif }) => idDispositif === offered.idDispositif) ?? offered),
        positionsSalarieFondsDto: offered.fondsAutorises.filter(({ fondsVerrouille }) => !fondsVerrouille),
      }));
  }

  // The entries

  setTransfertForm(form: TransfertForm): void {
    this.store.dispatch(new SetTransfertForm(form));
  }

  /** The days of each plan that gets some, in the order of the plans. */
  setDetailSaisieSteps(jours: readonly (readonly [code: string, days: number])[]): void {
    this.store.dispatch(
      new SetDetailSaisieSteps(
        jours.map(([code]) => code),
        Object.fromEntries(jours),
      ),
    );
  }

  clearRepartitionParFond(): void {
    this.store.dispatch(new ClearRepartitionParFondCet());
  }

  setCurrentStep(code: string): void {
    this.store.dispatch(new SetCurrentStepCet(code));
  }

  calculNextStep(): string | null {
    return nextStep(
      this.store.selectSnapshot(CetState.getSteps) ?? [],
      this.store.selectSnapshot(CetState.getCurrentStep),
    );
  }

  setRepartitionParFond(code: string, fonds: FondTransfert[], switchValue: SwitchValue): void {
    this.store.dispatch(new SetRepartitionParFondCet(code, fonds, switchValue));
  }

  clear(): void {
    this.store.dispatch(new ClearCet());
  }

  /** A refusal is recorded as `SECURITY_CHECK_PASSWORD`, and the stream ends without an answer. */
  postBulletinOptionsTransfert(credential: CredentialOrSMSCode): Observable<unknown> {
    const answer = answerOf(this.transferttReparti()!, this.maRepartition());
    return this.requests.ask(
      new PostBulletinsOptionsTransfert({ idBo: this.opeCet()!.idOpeInd, ...answer, ...credential }),
      PostBulletinsOptionsTransfertSuccess,
    );
  }
}
