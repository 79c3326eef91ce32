/*
 * Keeps the saver's record and what is loaded beside it, and serves both through selectors. A
 * request for the record goes through the service, and its answer comes back as IndividuSuccess,
 * which merges it into the state. Actions listed in CHANGES all enter by one method, which looks
 * up their handler by class. GlobalReinit cuts off a load that is under way and empties the state,
 * so that nothing passes from one saver to the next.
 */
import { EnvironmentInjector, inject, Injectable, runInInjectionContext } from '@angular/core';
import { Action, Actions, createSelector, ofActionSuccessful, Selector, State } from '@ngxs/store';
import type { Consentement, Individu, IndividuProfil } from '@zuv/models';
import { mergeMap, type Observable, takeUntil } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { SetTagIndividuInfo } from '../atinternet';
import { Loads } from '../store/loads';
import { CHANGES } from './changes';
import { IndividuRequest, IndividuSuccess } from './record.action';
import {
  type ContratsPer,
  INDIVIDU_INITIAL_STATE,
  type IndividuContext,
  type IndividuModel,
  type InformationReferentiel,
  isNPAI,
  type UploadProgress,
} from './individu.model';
import { IndividuService } from './individu.service';

/** The signed-in saver: his record, and what else is known of him. How he changes it stands in `changes/`. */
@State<IndividuModel>({ name: 'IndividuState', defaults: INDIVIDU_INITIAL_STATE })
@Injectable()
export class IndividuState {
  private readonly service = inject(IndividuService);
  private readonly injector = inject(EnvironmentInjector);
  /**
   * Keyed by the action class itself, for the lookup in change(). If a class stood twice in
   * CHANGES, the later handler would win.
   */
  private readonly handlers = new Map<unknown, (typeof CHANGES)[number][1]>(CHANGES);
  /**
   * Emits once the reset has been handled, not when it is dispatched.
   */
  private readonly signedOut$ = inject(Actions).pipe(ofActionSuccessful(GlobalReinit));
  private readonly loads = new Loads();

  @Selector()
  static individu({ individu }: IndividuModel): Individu | undefined {
    return individu;
  }

  @Selector()
  static pending({ pending }: IndividuModel): boolean {
    return pending;
  }

  @Selector()
  static individuProfilDto({ individu }: IndividuModel): IndividuProfil | null | undefined {
    return individu?.individuProfilDto;
  }

  @Selector()
  static id({ individu }: IndividuModel): string | undefined {
    return individu?.id;
  }

  @Selector()
  static dtNaissance({ individu }: IndividuModel): string | null | undefined {
    return individu?.dtNaissance;
  }

  /**
   * False also while no record is loaded, as with the other flags that fall back to false. Where
   * that matters, wait for individu first.
   */
  @Selector()
  static isSalarieRentier({ individu }: IndividuModel): boolean {
    return individu?.estSalarieRentier ?? false;
  }

  @Selector()
  static estNPAIIndividu({ individu }: IndividuModel): boolean {
    // Anything but true or YesNoEnum.YES gives false, a missing record included.
    return isNPAI(individu);
  }

  // E-mail, mobile and second factor

  @Selector([IndividuState.individuProfilDto])
  static individuEmail(profile?: IndividuProfil | null): string | null | undefined {
    return profile?.email;
  }

  @Selector([IndividuState.individuProfilDto])
  static individuMobile(profile?: IndividuProfil | null): string | null | undefined {
    return profile?.telPortable;
  }

  @Selector([IndividuState.individuProfilDto])
  static individuMobileStatut(profile?: IndividuProfil | null): string | null | undefined {
    return profile?.statutTelPortable;
  }

  @Selector([IndividuState.individuProfilDto])
  static statutTelPortable(profile?: IndividuProfil | null): string | null | undefined {
    return profile?.statutTelPortable;
  }

  /**
   * The mobile change reads this flag as a number that still waits for its code, so true doesn't
   * mean confirmed.
   */
  @Selector([IndividuState.individuProfilDto])
  static individuFlagConfirmTelPortable(profile?: IndividuProfil | null): boolean {
    return profile?.flagConfimTelPortable ?? false;
  }

  @Selector([IndividuState.individuProfilDto])
  static individuFlagSuspensionMobileObligatoire(profile?: IndividuProfil | null): boolean {
    return profile?.flagSuspensionMobileObligatoire ?? false;
  }

  @Selector([IndividuState.individuProfilDto])
  static type2FA(profile?: IndividuProfil | null): string | null | undefined {
    return profile?.type2FA;
  }

  @Selector([IndividuState.individuProfilDto])
  static flagObligation2fa(profile?: IndividuProfil | null): boolean {
    return profile?.flagObligation2fa ?? false;
  }

  /** The address on file was sent again, and its code is awaited. */
  @Selector()
  static individuMailConfirmed({ mailConfirmed }: IndividuModel): boolean {
    return mailConfirmed;
  }

  /** The same for the mobile number. */
  @Selector()
  static individuTelPortableConfirmed({ telPortableConfirmed }: IndividuModel): boolean {
    return telPortableConfirmed;
  }

  /** The first sign-in doesn't end without an address. */
  @Selector([IndividuState.individuProfilDto])
  static onBoardingMailToConfirm(profile?: IndividuProfil | null): boolean {
    return profile?.flagAdresseMailObligatoire ?? false;
  }

  /** The same for the mobile number. */
  @Selector([IndividuState.individuProfilDto])
  static onBoardingMobileToConfirm(profile?: IndividuProfil | null): boolean {
    return profile?.flagTelPortableObligatoire ?? false;
  }

  // Beside the record

  @Selector()
  static loginVisionAgregee({ individu }: IndividuModel): string | null | undefined {
    return individu?.loginVisionAgregee;
  }

  @Selector()
  static estVisionAgregeeActiveeEnt({ individu }: IndividuModel): boolean {
    return individu?.estVisionAgregeeActiveeEnt ?? false;
  }

  /**
   * Stands beside the record and not in it, so a reload of the record leaves it as it is.
   */
  @Selector()
  static montantVisionAgregee({ montantVisionAgregee }: IndividuModel): number | null | undefined {
    return montantVisionAgregee;
  }

  @Selector()
  static consentements({ consentements }: IndividuModel): Consentement[] | undefined {
    return consentements;
  }

  /**
   * Each call builds a new selector with a memory of its own, so keep the result instead of
   * calling again for each read. It finds the first consent with that nomProduit; undefined means
   * either no match or a list that isn't loaded yet.
   */
  static getConsentement(code: string) {
    return createSelector([IndividuState.consentements], (consentements?: Consentement[]) =>
      consentements?.find(({ nomProduit }) => nomProduit === code),
    );
  }

  @Selector()
  static contratsPer({ contratsPer }: IndividuModel): ContratsPer | undefined {
    return contratsPer;
  }

  @Selector()
  static informationReferentiel({
    informationReferentiel,
  }: IndividuModel): InformationReferentiel | undefined {
    return informationReferentiel;
  }

  @Selector()
  static uploadProgress({ uploadProgress }: IndividuModel): UploadProgress | undefined {
    return uploadProgress;
  }

  @Action(IndividuRequest)
  individuRequest(ctx: IndividuContext, { reload }: IndividuRequest) {
    // A reload skips both the look at the state and the shared load, so it sends a request even
    // while another is under way.
    if (reload) {
      return this.load(ctx);
    }
    // With a record at hand the action ends at once, and no IndividuSuccess follows. Otherwise
    // simultaneous requests join one load.
    return ctx.getState().individu ? undefined : this.loads.join('individu', () => this.load(ctx));
  }

  /**
   * The action that called it ends only after both dispatched actions have been handled, so
   * whoever waits for IndividuRequest finds the record in the state. takeUntil stands before
   * mergeMap: it cancels the request, but doesn't interrupt the dispatch once the answer is there.
   * A load cut off this way completes without an error.
   */
  private load(ctx: IndividuContext): Observable<void> {
    return this.service.getIndividu().pipe(
      // an answer that arrives after the sign-out is dropped
      takeUntil(this.signedOut$),
      mergeMap(individu => ctx.dispatch([new SetTagIndividuInfo(individu), new IndividuSuccess(individu)])),
    );
  }

  /** What the answer doesn't name keeps its value: some fields are known here alone. */
  @Action(IndividuSuccess)
  individuSuccess(ctx: IndividuContext, { payload }: IndividuSuccess): void {
    // The merge is one level deep: a new individuProfilDto replaces the old one whole, and a field
    // that is named with null becomes null. The reset at sign-out matters here, since fields of
    // the previous saver would otherwise survive in the next record.
    ctx.patchState({ individu: { ...ctx.getState().individu, ...payload }, pending: false });
  }

  /**
   * The list is read while the class is being defined, so the module of CHANGES must have been
   * evaluated by then. A new entry there needs no change here.
   */
  @Action(CHANGES.map(([{ type }]) => ({ type })))
  change(ctx: IndividuContext, action: object) {
    // The lookup goes by constructor, so these actions have to be dispatched as instances of their
    // classes; a plain object with the same type would find no handler.
    const handler = this.handlers.get(action.constructor)!;
    // Lets a handler call inject(), but only in its synchronous part, not after an await or in a
    // later callback. Its result is returned so that NGXS waits for it before the action counts as
    // done.
    return runInInjectionContext(this.injector, () => handler(ctx, action));
  }

  @Action(GlobalReinit)
  globalReinit(ctx: IndividuContext): void {
    // Replaces the whole state. patchState would keep consentements, contratsPer and the other
    // optional fields, because the initial state doesn't name them.
    ctx.setState(INDIVIDU_INITIAL_STATE);
  }
}
