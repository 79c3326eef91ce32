/*
 * Keeps in one NGXS state what the managed-allocation journey has loaded and what the saver has
 * entered, and derives the chosen card, profile, wish and progress from both through selectors.
 * `setEntries` merges what the forms send and drops what no longer fits. `getSouhait` turns
 * complete entries into a wish, which `validateWexil` sends along with the first line of the
 * target that `getRepartitionCibleRequest` stored, so a target must be loaded before an order can
 * go out. An accepted order or deletion ends in `reload`, which refreshes the subscriptions and
 * then the saver.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext, Store } from '@ngxs/store';
import {
  type AbonnementWexil,
  type Alerte,
  Categorie,
  type CibleWexil,
  type Individu,
  type Pco,
  PCO_PROFIL_RISQUE,
  type PositionDispositif,
  TypeListe,
  type ValeurListe,
} from '@zuv/models';
import {
  catchError,
  concat,
  defer,
  forkJoin,
  map,
  mergeMap,
  type Observable,
  of,
  tap,
  timeout,
  toArray,
} from 'rxjs';
import { AlerteService } from '../alerte/alerte.service';
import { GlobalReinit } from '../app/app.action';
import type { CarteDispositif } from '../dispositifs/cartes';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { IndividuState } from '../individu/individu.state';
import { PcoService } from '../individu/pco/pco.service';
import { IndividuRequest } from '../individu/record.action';
import { ParametreService } from '../referentiel/parametre/parametre.service';
import { FINISHED } from '../survey/survey.model';
import { ProfilRisqueState } from '../survey/survey.state';
import * as actions from './wexil-journey.action';
import {
  type CarteWexil,
  type Horizon,
  type ProfilWexil,
  type SouhaitWexil,
  type TarifsWexil,
  WEXIL_INITIAL_STATE,
  type WexilEntries,
  type WexilModel,
} from './wexil-journey.model';
import { WexilJourneyService } from './wexil-journey.service';
import {
  cartesWexil,
  codeDispositifOf,
  isDerive,
  isProfilEditable,
  profilsWexil,
  progression,
  readTarif,
  souhaitOf,
} from './wexil-rules';
import { GetProjetsWexilRequest } from './wexil.action';

type Context = StateContext<WexilModel>;
type Lists = WexilModel['listByType'];

/**
 * The categories that `loadAlerteWexil` asks for in a single call.
 */
const CATEGORIES = [
  Categorie.WEXIL_CENTRE,
  Categorie.ROBOT_ACCUEIL_ALERTE,
  Categorie.ROBOT_ACCUEIL_POPIN,
  Categorie.ROBOT_ACCUEIL_SLIDER_TOP,
  Categorie.ROBOT_RECAP_SLIDER_BOTTOM,
];

/** How long an accepted change waits for each of its reloads. */
const RELOAD_PATIENCE_MS = 5000;

/** The managed allocation: what its screens have loaded, and what the saver has chosen. It needs `ProfilRisqueState`. */
@State<WexilModel>({ name: 'WexilState', defaults: WEXIL_INITIAL_STATE })
@Injectable()
export class WexilState {
  private readonly store = inject(Store);
  private readonly service = inject(WexilJourneyService);
  private readonly parametres = inject(ParametreService);
  private readonly pco = inject(PcoService);
  private readonly alerteService = inject(AlerteService);

  @Selector()
  static entries({ entries }: WexilModel): WexilEntries {
    return entries;
  }

  @Selector()
  static alertes({ alertes }: WexilModel): Alerte[] {
    return alertes;
  }

  @Selector()
  static listByType({ listByType }: WexilModel): Lists {
    return listByType;
  }

  @Selector()
  static pcoProfil({ pcoProfil }: WexilModel): Pco[] {
    return pcoProfil;
  }

  @Selector()
  static getRepartitionCible({ repartitionCible }: WexilModel): CibleWexil | undefined {
    return repartitionCible;
  }

  @Selector()
  static getTarifWexil({ tarifWexil }: WexilModel): TarifsWexil | undefined {
    return tarifWexil;
  }

  @Selector([WexilState.alertes])
  static getAlertesWexilCodeDispositif(alertes: Alerte[]): (string | null)[] {
    return alertes.filter(isDerive).map(codeDispositifOf);
  }

  @Selector([WexilState.listByType, IndividuState.individu])
  static getProfilsWexil(lists: Lists, individu?: Individu): ProfilWexil[] {
    // Until the risk profiles are loaded an empty list goes in, so callers get an array either
    // way.
    return profilsWexil(lists[TypeListe.PROFIL_RISQUE] ?? [], individu?.individuProfilDto?.codeQuestionnaire);
  }

  @Selector([
    WexilState.getAlertesWexilCodeDispositif,
    WexilState.getProfilsWexil,
    DispositifsState.getCartes,
    DispositifsState.allDispositifs,
    DispositifsState.dispositifsWexil,
  ])
  static getCartesWexil(
    derives: (string | null)[],
    profils: ProfilWexil[],
    cartes?: CarteDispositif[],
    all?: PositionDispositif[],
    abonnements?: AbonnementWexil[],
  ): CarteWexil[] | undefined {
    // Stays undefined while the cards are not loaded, which callers can tell from an empty list.
    // Plans and subscriptions that are still missing merely count as none.
    return cartes && cartesWexil(cartes, all ?? [], abonnements ?? [], derives, profils);
  }

  @Selector([WexilState.pcoProfil, IndividuState.individu])
  static getIsProfilEditable(pcoProfil: Pco[], individu?: Individu): boolean {
    return isProfilEditable(pcoProfil, individu?.nbPcoMifDateDuJour);
  }

  /** The questionnaire's steps count for a saver who has to answer it, chooses to, or just has. */
  @Selector([
    WexilState.entries,
    WexilState.getIsProfilEditable,
    ProfilRisqueState.progression,
    IndividuState.individu,
  ])
  static getProgression(
    entries: WexilEntries,
    isEditable: boolean,
    within: number,
    individu?: Individu,
  ): number {
    // One of the four reasons is enough. A saver with a stored questionnaire code, who may not
    // edit and has not asked to, counts only once `within` equals `FINISHED`; before that
    // `progression` gets undefined in its place.
    const counts =
      entries.wexilModifyProfil ||
      !individu?.individuProfilDto?.codeQuestionnaire ||
      isEditable ||
      within === FINISHED;
    return progression(entries.progressionWexil ?? {}, counts ? within : undefined);
  }

  @Selector([WexilState.entries, WexilState.getCartesWexil])
  static getCarteChoisi(
    { choixWexilCarteForm }: WexilEntries,
    cartes?: CarteWexil[],
  ): CarteWexil | undefined {
    // The entries hold only a code; the card is looked up on each computation and is undefined
    // while the cards are not loaded or none has that code.
    return cartes?.find(carte => carte.codeDispositifMetier === choixWexilCarteForm?.codeCarteChoisi);
  }

  /** Without its bounds until the list of projects is loaded. */
  @Selector([WexilState.entries, WexilState.listByType])
  static getProjetChoisi(
    { choixWexilProjetForm }: WexilEntries,
    lists: Lists,
  ): (Partial<ValeurListe> & { nom: string }) | undefined {
    const nom = choixWexilProjetForm?.choixProjet;
    // Spreading the undefined result of a failed `find` adds nothing, so before the list arrives
    // the result is just `{ nom }`.
    return nom ? { ...lists[TypeListe.PROJET_WEXIL]?.find(projet => projet.nom === nom), nom } : undefined;
  }

  /** A profile that a new questionnaire has closed is no longer a choice. */
  @Selector([WexilState.entries, WexilState.getProfilsWexil])
  static getProfilChoisi({ choixWexilProfilForm }: WexilEntries, profils: ProfilWexil[]): string | undefined {
    const code = choixWexilProfilForm?.choixProfil;
    // Only a profile that is both in the list and disabled is withheld. While the list is empty
    // `some` is false, and the stored code passes through unchanged.
    return profils.some(({ nom, selectionDisabled }) => nom === code && selectionDisabled) ? undefined : code;
  }

  @Selector([WexilState.entries])
  static getDureeChoisi({ choixWexilDureeForm }: WexilEntries): Horizon | undefined {
    return choixWexilDureeForm;
  }

  /** Once plan, project, horizon and profile are all chosen. */
  @Selector([WexilState.entries, WexilState.getCarteChoisi, WexilState.getProfilChoisi])
  static getSouhait(entries: WexilEntries, carte?: CarteWexil, profil?: string): SouhaitWexil | undefined {
    const { choixWexilProjetForm: projet, choixWexilDureeForm: horizon } = entries;
    // `validateWexil` relies on this undefined to refuse an incomplete wish.
    if (!carte || !projet || !horizon || !profil) return undefined;
    return souhaitOf(carte.idDispositif, projet.choixProjet, profil, horizon.dateRealisation);
  }

  // Loads

  @Action(actions.GetListByTypeWexilRequest)
  getListProjetWexil(ctx: Context, { payload: type }: actions.GetListByTypeWexilRequest) {
    // A list that came back empty also counts as loaded, since an empty array is truthy, and is
    // not asked for again.
    if (ctx.getState().listByType[type]) return;
    // The state is read again when the answer arrives, so that lists of other types stored in the
    // meantime survive the spread.
    return this.parametres
      .getListByType({ type, limit: 300 })
      .pipe(tap(list => ctx.patchState({ listByType: { ...ctx.getState().listByType, [type]: list } })));
  }

  @Action(actions.GetPcoProfilRequest)
  getPcoProfil(ctx: Context) {
    // Unlike the lists by type, this is asked for on each dispatch, and a failure reaches whoever
    // dispatched it.
    return this.pco.getPco(PCO_PROFIL_RISQUE).pipe(tap(pcoProfil => ctx.patchState({ pcoProfil })));
  }

  /** The journey goes on without them. */
  @Action(actions.LoadAlerteWexil)
  loadAlerteWexil(ctx: Context) {
    return this.alerteService.getAlerte('FRA', CATEGORIES).pipe(
      tap(({ alertes }) => ctx.patchState({ alertes })),
      catchError(() => of(null)),
    );
  }

  @Action(actions.GetTarifWexilRequest)
  getTarifWexil(ctx: Context) {
    const cartes = this.store.selectSnapshot(WexilState.getCartesWexil);
    // Prices are fetched once, and only for cards that are known: dispatched before the cards are
    // there, this does nothing and has to be dispatched again.
    if (ctx.getState().tarifWexil || !cartes?.length) return;
    // Requests go by `idDispositif` but the result is keyed by `codeDispositifMetier`: the pairs
    // `['A', t1]` and `['B', t2]` become `{ A: t1, B: t2 }`.
    const prices = cartes.map(({ idDispositif, codeDispositifMetier }) =>
      this.service
        .getTarifWexil(idDispositif)
        .pipe(map(({ message }) => [codeDispositifMetier, readTarif(message)] as const)),
    );
    // `forkJoin` waits for all the prices, so a single failed request means that none is stored.
    // The state itself is written by `getTarifWexilSuccess`.
    return forkJoin(prices).pipe(
      mergeMap(all => ctx.dispatch(new actions.GetTarifWexilSuccess(Object.fromEntries(all)))),
    );
  }

  @Action(actions.GetTarifWexilSuccess)
  getTarifWexilSuccess(ctx: Context, { payload: tarifWexil }: actions.GetTarifWexilSuccess): void {
    ctx.patchState({ tarifWexil });
  }

  /** The sells and buys of the target before go with it. */
  @Action(actions.GetRepartitionCibleRequest, { cancelUncompleted: true })
  getRepartitionCibleRequest(ctx: Context, { payload }: actions.GetRepartitionCibleRequest) {
    // Cleared before the request starts: if it fails or is slow, `validateWexil` finds no target
    // and refuses, instead of ordering the line of an earlier wish.
    ctx.patchState({
      repartitionCible: undefined,
      entries: { ...ctx.getState().entries, deltaPlacement: undefined },
    });
    // The target is stored before the success action goes out, so that its handlers can already
    // read it from the state.
    return this.service.getRepartitionCible(payload).pipe(
      tap(repartitionCible => ctx.patchState({ repartitionCible })),
      mergeMap(cible => ctx.dispatch(new actions.GetRepartitionCibleSuccess(cible))),
    );
  }

  // What the saver does

  @Action(actions.SetWexilEntries)
  setEntries(ctx: Context, { payload }: actions.SetWexilEntries): void {
    const { entries } = ctx.getState();
    // Compares by content, since a form may send equal values in a new object. A key absent from
    // the payload is no change; one present with undefined is a change if something was stored.
    const changes = (key: keyof WexilEntries) =>
      key in payload && JSON.stringify(payload[key]) !== JSON.stringify(entries[key]);
    // Sells and buys hold for one wish: the recap must not show those of the one before.
    const isNewWish = (['choixWexilProjetForm', 'choixWexilDureeForm', 'choixWexilProfilForm'] as const).some(
      changes,
    );
    // Another card starts over with no earlier entries at all. Another project, horizon or profile
    // drops only `deltaPlacement`: a payload with just a new `choixWexilDureeForm` keeps the card,
    // project and profile. Spreading `false` adds nothing.
    const kept = changes('choixWexilCarteForm')
      ? {}
      : { ...entries, ...(isNewWish && { deltaPlacement: undefined }) };
    // The payload comes last, so a `deltaPlacement` sent together with a new wish outlives the
    // clearing above.
    ctx.patchState({ entries: { ...kept, ...payload } });
  }

  @Action(actions.ValidateWexil)
  validateWexil(ctx: Context, { payload }: actions.ValidateWexil) {
    // Card, wish and target are captured before the request, because the saver can change the
    // entries while it runs; the answer is later compared with these values.
    const { repartitionCible, entries } = ctx.getState();
    const carte = this.store.selectSnapshot(WexilState.getCarteChoisi);
    const souhait = this.store.selectSnapshot(WexilState.getSouhait);
    const idLigneGrille = repartitionCible?.repartitionCible[0]?.idLigne;
    // Thrown before anything is sent. An empty target has no first line, hence no `idLigne`, and
    // ends here too.
    if (!carte || !souhait || !idLigneGrille) throw new Error('No allocation was proposed');

    const { codeProjet, idDispositif, profil, dateEcheance } = souhait;
    const body = {
      codeProjet,
      idDispositif,
      profil,
      dateEcheance,
      idLigneGrille,
      context: entries.context ?? null,
    };
    // Fields of `payload` win over those of `body`. The error `tap` stands before `mergeMap`, so
    // `ValidateWexilError` is dispatched for a failed validation only, not for a failure after the
    // order was accepted; the error still travels on to the dispatcher.
    return this.service.validationWexil({ ...body, ...payload }).pipe(
      tap({ error: () => ctx.dispatch(new actions.ValidateWexilError()) }),
      mergeMap(referenceOp => {
        const { libelleCarte, nomEntreprise: libelleEntreprise, codeRegroupement } = carte;
        const syntheseOp = {
          referenceOp,
          idDispositif,
          libelleCarte,
          libelleEntreprise,
          codeRegroupement,
          nomProjet: codeProjet,
        };
        // A plan or project begun meanwhile stays. The entries of this one would let her order it again.
        const { entries: held } = ctx.getState();
        // Another card code is enough to keep the entries. With the same card, the wishes are
        // compared only if the entries hold a context or some progress: a new horizon picked
        // during the request then makes the wishes differ and the entries stay, while an unchanged
        // wish leads to `{}`.
        const isAnother =
          held.choixWexilCarteForm?.codeCarteChoisi !== carte.codeDispositifMetier ||
          (!!(held.context ?? held.progressionWexil) &&
            JSON.stringify(this.store.selectSnapshot(WexilState.getSouhait)) !== JSON.stringify(souhait));
        // The confirmation is stored at once and does not depend on the reloads. The success
        // action waits for them, at worst about 5000 + 5000 ms, so that its handlers normally find
        // fresh data.
        ctx.patchState({ syntheseOp, entries: isAnother ? held : {} });
        return reload(ctx).pipe(mergeMap(() => ctx.dispatch(new actions.ValidateWexilSuccess(syntheseOp))));
      }),
    );
  }

  @Action(actions.DeleteAbonnementWexilRequest)
  deleteAbonnementWexil(ctx: Context, { payload }: actions.DeleteAbonnementWexilRequest) {
    // The reload starts only once the deletion was accepted; a refused one passes its error to the
    // dispatcher.
    return this.service.deleteAbonnementWexil(payload).pipe(mergeMap(() => reload(ctx)));
  }

  @Action([actions.ClearWexil, GlobalReinit])
  clear(ctx: Context): void {
    // `setState` replaces the whole state, where a patch would leave behind keys that the defaults
    // do not name.
    ctx.setState(WEXIL_INITIAL_STATE);
  }
}

/** After an accepted change, which stays a success whatever becomes of these. */
function reload(ctx: Context): Observable<unknown> {
  // A dispatch starts its action as soon as it is called. `defer` holds each one back until
  // `concat` reaches it, so the two run in order and each has its own time limit. A failure or a
  // timeout becomes null and lets the next one start.
  const requests = [new GetProjetsWexilRequest(true), new IndividuRequest(true)].map(request =>
    defer(() => ctx.dispatch(request)).pipe(
      timeout(RELOAD_PATIENCE_MS),
      catchError(() => of(null)),
    ),
  );
  // `toArray` emits exactly once, even if a reload completes without a value, so the `mergeMap` in
  // `validateWexil` dispatches its success action once, not once per reload.
  return concat(...requests).pipe(toArray());
}
