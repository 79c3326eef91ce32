import { computed, inject, Injectable } from '@angular/core';
import { GlossimState } from '@zuv/comp';
import {
  type Alerte,
  type BulletinPrime,
  Categorie,
  type CodeAlerte,
  type CredentialOrSMSCode,
  type Entreprise,
  type Operation,
  type OptionsPaiement,
  type SimulationAbondement,
  type VersementAbonde,
} from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { catchError, defaultIfEmpty, forkJoin, map, type Observable, of, switchMap, take, tap } from 'rxjs';
import { AlerteUtilService } from '../core/alerte/alerte-util.service';
import { AlerteRequest } from '../core/alerte/alerte.action';
import type { AlerteRendue } from '../core/alerte/alerte.model';
import { AlerteState } from '../core/alerte/alerte.state';
import { NewDispositifRequest } from '../core/dispositifs/dispositifs.action';
import { AbondementProvider } from '../core/entreprise/abondement/abondement.provider';
import { GetEntrepriseRequest } from '../core/entreprise/entreprise.action';
import { EntrepriseState } from '../core/entreprise/entreprise.state';
import { BO_MODIFIER_PROVIDER } from '../core/operation/bo-modifier/bo-modifier.provider';
import type { Instruction } from '../core/operation/bo/bo.model';
import { OperationRecorded } from '../core/operation/operation-recorded.action';
import {
  OperationsConcomitantesRequest,
  OperationsConcomitantesSuccess,
} from '../core/operation/operation.action';
import { type ClosedForm, closedForm } from '../core/operation/option-forms/form-state';
import { OptionFormsProvider } from '../core/operation/option-forms/option-forms.provider';
import {
  OptionsPaiementRequest,
  OptionsPaiementSuccess,
} from '../core/operation/options-paiement/options-paiement.action';
import { Requests } from '../core/store/requests';
import { isPPV } from '../shared/operation/message-saisie-prime/default-options';
import { instructionsAbd } from './dispositifs-bo';
import { PrimeSaisie } from './prime-saisie';
import { SetBulletin } from './state/bulletin-option.action';

/** A form without its amount couldn't be loaded: the saver would share 0 €. */
function withAmount(operation: Operation): BulletinPrime {
  const { montantNetLegal } = operation;
  if (typeof montantNetLegal !== 'number') throw new Error(`${operation.idOpeInd} has no amount`);
  return { ...operation, montantNetLegal };
}

/** What a saver chooses to do with a bonus. Each stream gives the answer to its own request, or fails with it. */
@Injectable()
export class PrimeProviderImpl extends PrimeSaisie {
  private readonly requests = inject(Requests);
  private readonly forms = inject(OptionFormsProvider);
  private readonly matching = inject(AbondementProvider);
  private readonly reopening = inject(BO_MODIFIER_PROVIDER);
  private readonly alertes = inject(AlerteUtilService);

  /** Something is paid out, and not by the company itself. Until the split is known, it may be. */
  readonly needsBankDetails = computed(
    () => !this.bulletin()?.optionsPaiement.entreprisePayeuse && this.bo()?.collected !== 0,
  );

  // The form

  /** Loads it with all that decides its road, or tells why it can't be answered. */
  getBulletinOptions(ref: string): Observable<{ operation: Operation | null; closed?: ClosedForm }> {
    return this.forms.getBulletinOptions(ref).pipe(
      switchMap(operation => {
        const closed = closedForm(operation, 'prime');
        if (operation && !closed) return this.open(withAmount(operation)).pipe(map(() => ({ operation })));
        this.clear();
        return of({ operation, closed });
      }),
    );
  }

  private open(operation: BulletinPrime): Observable<void> {
    return forkJoin({
      plans: this.store.dispatch(new NewDispositifRequest()),
      optionsPaiement: this.getOptionsPaiement(operation),
      company: this.getEntreprise(operation.idEnt ?? '').pipe(
        switchMap(entreprise =>
          this.getFlagCommunicationAbd(entreprise).pipe(map(abd => ({ entreprise, abd }))),
        ),
      ),
    }).pipe(
      switchMap(({ optionsPaiement, company }) =>
        this.store.dispatch(new SetBulletin({ operation, optionsPaiement, ...company })),
      ),
    );
  }

  /** A value-sharing bonus is always paid by the company. */
  private getOptionsPaiement(operation: Operation): Observable<OptionsPaiement> {
    const { idEnt, idOpeInd, montantBrutOi } = operation;
    const parameters = { idOpeInd, montantBrutOi: montantBrutOi ?? 0 };
    return this.requests
      .ask(new OptionsPaiementRequest({ idEnt: idEnt ?? '', parameters }), OptionsPaiementSuccess)
      .pipe(
        map(({ payload }) => ({
          ...payload,
          entreprisePayeuse: payload.entreprisePayeuse || isPPV(operation),
        })),
      );
  }

  private getEntreprise(id: string): Observable<Entreprise> {
    const request = new GetEntrepriseRequest({ id, entrepriseParam: { type: 'id', valeurExterne: false } });
    return this.requests.follow(request, EntrepriseState.getEntreprise(id)).pipe(take(1));
  }

  putDebutSaisie(idOp: string): Observable<Operation> {
    return this.forms.putDebutSaisie(idOp);
  }

  getAllDispositifs(idEnt: string) {
    return this.reopening.getAllDispositifs(idEnt);
  }

  // Matching

  /** The saver can choose without an estimate: a failure counts as no matching to tell. */
  private getFlagCommunicationAbd({ idEntreprise, habilitationEntreprise }: Entreprise): Observable<boolean> {
    if (!habilitationEntreprise?.flagSimulateurAbd || !habilitationEntreprise.flagCommunicationAbd)
      return of(false);
    return this.matching.getAbondement(idEntreprise).pipe(
      map(({ abondementRestant }) => abondementRestant > 0),
      catchError(() => of(false)),
    );
  }

  /** The payments that bring the most matching for this invested part. */
  getVersement(mtVersement: number): Observable<VersementAbonde[]> {
    const { idEnt, idOpeInd, oav, cadre } = this.origin();
    return this.matching
      .postOptimisationVersement(idEnt, idOpeInd, { mtVersement, cadre, oav })
      .pipe(map(({ versement }) => versement ?? []));
  }

  /** Its lines come in the order of the instructions. */
  postSimulationAbondement(instructions: readonly Instruction[]): Observable<SimulationAbondement> {
    const { idEnt, oav, cadre } = this.origin();
    return this.matching.postSimulationAbondement({
      idEnt,
      idInd: this.individu()?.id ?? '',
      mtVersement: sumAmounts(instructions.map(({ valeur }) => valeur)),
      casGestion: oav,
      origineAvoirs: oav,
      cadre,
      valType: 'montant',
      instructions: instructionsAbd(instructions, this.dispositifsChoisis()),
    });
  }

  /** What the company's rules know this bonus by. */
  origin(): { idEnt: string; idOpeInd: string; oav: string; cadre: string } {
    const { idEnt, idOpeInd = '', casDeGestion, operationCollective } = this.bulletin()?.operation ?? {};
    return {
      idEnt: idEnt ?? '',
      idOpeInd,
      oav: casDeGestion ?? '',
      cadre: operationCollective?.cadre ?? 'NORMAL',
    };
  }

  // Alerts

  /** Those of these codes; without any, those of the journey's screens. */
  loadAlertes(codes?: CodeAlerte[]): void {
    const lang = this.store.selectSnapshot(GlossimState.languageCode);
    const categories = [Categorie.PRIME_TOP, Categorie.PRIME_POPIN, Categorie.PRIME_FONDS_POPIN];
    this.store.dispatch(new AlerteRequest(codes ? { lang, codes } : { lang, categories }));
  }

  getAlertes(categorie?: Categorie): Observable<Alerte[]> {
    return this.store.select(categorie ? AlerteState.getAlerteByCategorie(categorie) : AlerteState.all);
  }

  getAlertesPrime(): Observable<AlerteRendue[]> {
    return this.getAlertes(Categorie.PRIME_TOP).pipe(this.alertes.transformAlertes());
  }

  // The answer

  /** A refusal is recorded as `SECURITY_CHECK_PASSWORD`, and the stream ends without an answer. */
  postBulletinOptions(event: CredentialOrSMSCode): Observable<{ referenceOp: string }> {
    const instructions = this.instructions().map(({ idDispositif, idFonds, valeur }) => ({
      idDispositif,
      idFonds,
      valeur,
    }));
    return this.forms.postBulletinOptions(this.origin().idOpeInd, {
      ...event,
      reglement: this.bo()?.collected,
      instructions,
    });
  }

  /** The form as it is now, with the days that its answer has given it. */
  getOperation(idOpe: string): Observable<Operation | null> {
    return this.forms.getBulletinOptions(idOpe).pipe(catchError(() => of(null)));
  }

  /** The other bonuses that wait for an answer; none when they can't be loaded. */
  getOperationsConcomitantes(idOp: string): Observable<Operation[]> {
    return this.requests
      .ask(new OperationsConcomitantesRequest({ idOp }), OperationsConcomitantesSuccess)
      .pipe(
        map(({ payload }) => payload),
        catchError(() => of([])),
        defaultIfEmpty([]),
      );
  }

  putRemiseEnCours(idOi: string): Observable<unknown> {
    return this.reopening
      .putRemiseEnCours(idOi)
      .pipe(tap(() => this.store.dispatch(new OperationRecorded())));
  }
}
