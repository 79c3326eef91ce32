import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import type { AbonnementDto, AvoirsSimulateur, Commission, Consentement } from '@zuv/models';
import {
  type Cotisation,
  IndividuService as SubscriptionsService,
  SimulateurRetraiteService,
} from '@zuv/services';
import { catchError, map, mergeMap, of } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { NavigationService } from '../app/navigation.service';
import { AddZuvError, toZuvError } from '../error-handler/zuv-error';
import { IndividuService } from '../individu/individu.service';
import {
  CreateEventSimulateurRequest,
  CreateEventSimulateurSuccess,
  GetAbonnementsRequest,
  GetAbonnementsSuccess,
  GetConsentementsByProductRequest,
  GetConsentementsByProductSuccess,
  GetInfoCotisationsRequest,
  GetInfoCotisationsSuccess,
  PostFacturationAbonnementRequest,
  PostFacturationAbonnementSuccess,
  RedirectSimulateurRequest,
  RedirectSimulateurSuccess,
  UpdateAvoirsSimulateurRequest,
  UpdateSimulationLevel,
  UpgradeSimulateurRequest,
  UpgradeSimulateurSuccess,
} from './simulateur-retraite.action';

export enum ErrorSimulateurEnum {
  INFO_COTISATIONS_ERROR = 'InfoCotisationsError',
}

export interface SimulateurRetraiteModel extends AvoirsSimulateur {
  niveau?: number;
  eventId?: string;
  /** Of the subscription that was billed last. */
  commission?: Commission;
  /** Empty until loaded. */
  abonnements: AbonnementDto[];
  infoCotisations?: Cotisation[];
  consentement?: Consentement;
}

const INITIAL_STATE: SimulateurRetraiteModel = { renteSeul: 0, renteCapital: 0, abonnements: [] };

type Context = StateContext<SimulateurRetraiteModel>;

/** What the partner of the retirement assessment is told, and the subscriptions to its levels. */
@State<SimulateurRetraiteModel>({ name: 'SimulateurRetraiteState', defaults: INITIAL_STATE })
@Injectable()
export class SimulateurRetraiteState {
  private readonly service = inject(SimulateurRetraiteService);
  private readonly navigation = inject(NavigationService);
  private readonly individu = inject(IndividuService);
  private readonly subscriptions = inject(SubscriptionsService);

  @Selector()
  static niveau({ niveau }: SimulateurRetraiteModel): number | undefined {
    return niveau;
  }

  @Selector()
  static eventId({ eventId }: SimulateurRetraiteModel): string | undefined {
    return eventId;
  }

  @Selector()
  static commission({ commission }: SimulateurRetraiteModel): Commission | undefined {
    return commission;
  }

  @Selector()
  static renteSeul({ renteSeul }: SimulateurRetraiteModel): number {
    return renteSeul;
  }

  @Selector()
  static renteCapital({ renteCapital }: SimulateurRetraiteModel): number {
    return renteCapital;
  }

  @Selector()
  static abonnements({ abonnements }: SimulateurRetraiteModel): AbonnementDto[] {
    return abonnements;
  }

  @Selector()
  static montantCotisation({ infoCotisations }: SimulateurRetraiteModel): number | null {
    return infoCotisations?.[0]?.montantCotisation ?? null;
  }

  @Action(UpdateSimulationLevel)
  updateSimulationLevel(ctx: Context, { payload }: UpdateSimulationLevel): void {
    ctx.patchState({ niveau: payload });
  }

  @Action(UpdateAvoirsSimulateurRequest)
  updateAvoirs(ctx: Context, { payload }: UpdateAvoirsSimulateurRequest): void {
    ctx.patchState(payload);
  }

  @Action(GetConsentementsByProductRequest)
  getConsentementsByProduct(ctx: Context, { produit }: GetConsentementsByProductRequest) {
    return this.individu
      .getConsentementsByProduct(produit)
      .pipe(mergeMap(consent => ctx.dispatch(new GetConsentementsByProductSuccess(consent))));
  }

  @Action(GetConsentementsByProductSuccess)
  getConsentementsByProductSuccess(ctx: Context, { payload }: GetConsentementsByProductSuccess): void {
    ctx.patchState({ consentement: payload });
  }

  /** 412 says that the saver has no contributions, which stops nothing. */
  @Action(GetInfoCotisationsRequest)
  getInfoCotisationsRequest(ctx: Context) {
    return this.subscriptions.getInfoCotisations().pipe(
      map(cotisations => new GetInfoCotisationsSuccess(cotisations)),
      catchError(({ status }: HttpErrorResponse) =>
        of(
          status === 412
            ? new GetInfoCotisationsSuccess([{ montantCotisation: null }])
            : new AddZuvError(toZuvError(ErrorSimulateurEnum.INFO_COTISATIONS_ERROR, undefined)),
        ),
      ),
      mergeMap(outcome => ctx.dispatch(outcome)),
    );
  }

  @Action(GetInfoCotisationsSuccess)
  getInfoCotisationsSuccess(ctx: Context, { payload }: GetInfoCotisationsSuccess): void {
    ctx.patchState({ infoCotisations: payload });
  }

  @Action(CreateEventSimulateurRequest)
  createEventSimulateurRequest(ctx: Context, { produit }: CreateEventSimulateurRequest) {
    return this.service
      .createEventSimulation(produit)
      .pipe(mergeMap(({ message }) => ctx.dispatch(new CreateEventSimulateurSuccess(message))));
  }

  @Action(CreateEventSimulateurSuccess)
  createEventSimulateurSuccess(ctx: Context, { payload }: CreateEventSimulateurSuccess): void {
    ctx.patchState({ eventId: payload });
  }

  @Action(RedirectSimulateurRequest)
  redirectSimulateurRequest(ctx: Context, { body }: RedirectSimulateurRequest) {
    return this.service
      .redirectSimulateurRetraite(body)
      .pipe(mergeMap(page => ctx.dispatch(new RedirectSimulateurSuccess(page))));
  }

  @Action(UpgradeSimulateurRequest)
  upgradeSimulateurRequest(ctx: Context, { service, returnUrl, token, body }: UpgradeSimulateurRequest) {
    return this.service
      .upgrade(service, returnUrl, token, body)
      .pipe(mergeMap(page => ctx.dispatch(new UpgradeSimulateurSuccess(page))));
  }

  @Action([RedirectSimulateurSuccess, UpgradeSimulateurSuccess])
  openSapiendo(_ctx: Context, { payload }: RedirectSimulateurSuccess | UpgradeSimulateurSuccess): void {
    this.navigation.navigateExternal(payload.url);
  }

  @Action(GetAbonnementsRequest)
  getAbonnementsRequest(ctx: Context) {
    return this.subscriptions
      .getAbonnements()
      .pipe(mergeMap(abonnements => ctx.dispatch(new GetAbonnementsSuccess(abonnements))));
  }

  @Action(GetAbonnementsSuccess)
  getAbonnementsSuccess(ctx: Context, { payload }: GetAbonnementsSuccess): void {
    ctx.patchState({ abonnements: payload ?? [] });
  }

  @Action(PostFacturationAbonnementRequest)
  postFacturationAbonnementRequest(ctx: Context, request: PostFacturationAbonnementRequest) {
    return this.service
      .postFacturationAbonnement(request.nomProduitAbonnement, request.typeFacturation)
      .pipe(mergeMap(commission => ctx.dispatch(new PostFacturationAbonnementSuccess(commission))));
  }

  @Action(PostFacturationAbonnementSuccess)
  postFacturationAbonnementSuccess(ctx: Context, { payload }: PostFacturationAbonnementSuccess): void {
    ctx.patchState({ commission: payload });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(INITIAL_STATE);
  }
}
