import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import { formatBytes } from '@zuv/utils';
import { GlobalReinit } from '../app/app.action';
import { getTypeAbondement } from '../utils/abondement';
import { getCategorieProfilRisque, getIndividuCategory, getRoboAdvisor } from '../utils/tag-categories';
import {
  PublishEventTag,
  SetRichnessCategory,
  SetTag,
  SetTagCloneurInfo,
  SetTagDispositifInfo,
  SetTagEntrepriseInfo,
  SetTagIndividuInfo,
  SetTagLangNameSite,
} from './tag.action';
import { TAG_INITIAL_STATE, type TagModel, type TagSite, type TagPage } from './tag.model';
import { TagService } from './tag.service';

/**
 * What analytics may know of the saver, laid into every page view.
 * No handler waits for the outside script: `TagService` keeps what it is given until then.
 */
@State<TagModel>({ name: 'TagState', defaults: TAG_INITIAL_STATE })
@Injectable()
export class TagState {
  private readonly tags = inject(TagService);
  /** Page views from before site and language were known. */
  private early: TagPage[] = [];

  @Selector()
  static tc_vars(state: TagModel): TagModel['tc_vars'] {
    return state.tc_vars;
  }

  @Selector()
  static rowIdUser(state: TagModel): string | null {
    return state.indId;
  }

  @Selector()
  static categoryUser(state: TagModel): number | null {
    return state.category;
  }

  @Selector()
  static customVars(state: TagModel): TagSite {
    return state.tc_vars.customVars.site;
  }

  @Action(SetTag)
  setTag(ctx: StateContext<TagModel>, { payload }: SetTag) {
    this.early.push(payload);
    this.sendViews(ctx);
  }

  @Action(SetRichnessCategory)
  setRichnessCategory(ctx: StateContext<TagModel>, { payload }: SetRichnessCategory) {
    const category = getIndividuCategory(payload);
    ctx.patchState({ category });
    this.tags.identifiedVisitor(ctx.getState().indId ?? '', String(category));
  }

  @Action(SetTagIndividuInfo)
  setIndividuInfo(ctx: StateContext<TagModel>, { payload }: SetTagIndividuInfo) {
    ctx.patchState({ indId: payload.id });
    this.setSite(ctx, {
      8: payload.codeEntreprise ?? '',
      4: getCategorieProfilRisque(payload.individuProfilDto?.codeQuestionnaire),
      2: getRoboAdvisor(payload),
    });
  }

  @Action(SetTagEntrepriseInfo)
  setEntrepriseInfo(ctx: StateContext<TagModel>, { payload }: SetTagEntrepriseInfo) {
    this.setSite(ctx, { 3: getTypeAbondement(payload) });
  }

  @Action(SetTagDispositifInfo)
  setDispositifInfo(ctx: StateContext<TagModel>, { payload }: SetTagDispositifInfo) {
    this.setSite(ctx, { 1: payload });
  }

  @Action(SetTagLangNameSite)
  setLangNameSite(ctx: StateContext<TagModel>, { payload }: SetTagLangNameSite) {
    this.setSite(ctx, payload.customVars.site);
    this.sendViews(ctx);
  }

  @Action(SetTagCloneurInfo)
  setCloneurInfo(ctx: StateContext<TagModel>, { payload }: SetTagCloneurInfo) {
    this.setSite(ctx, { 9: payload });
  }

  @Action(PublishEventTag)
  eventPublisher(_ctx: StateContext<TagModel>, { payload }: PublishEventTag) {
    const { typeUpload, etape, statutAppel, idLotUpload, file } = payload;
    this.tags.publish({
      campaignId: '[upload_fichier]',
      creation: etape,
      variant: statutAppel,
      format: idLotUpload ? typeUpload : '[sans_piece_jointe]',
      ...(idLotUpload && { generalPlacement: `[${idLotUpload}]` }),
      ...(file && { detailedPlacement: `[${file.name}]`, advertiserId: `[${formatBytes(file.size)}]` }),
    });
  }

  /** Site and language are the same for the next saver. */
  @Action(GlobalReinit)
  globalReinit(ctx: StateContext<TagModel>) {
    this.tags.identifiedVisitor('', '');
    const { tc_vars } = ctx.getState();
    const kept = Object.entries(tc_vars.customVars.site).filter(([key]) => key === '6' || key === '7');
    ctx.patchState({
      tc_vars: { ...tc_vars, customVars: { site: Object.fromEntries(kept) } },
      indId: null,
      category: null,
    });
  }

  private setSite(ctx: StateContext<TagModel>, site: TagSite): void {
    const { tc_vars } = ctx.getState();
    ctx.patchState({
      tc_vars: { ...tc_vars, customVars: { site: { ...tc_vars.customVars.site, ...site } } },
    });
  }

  private sendViews(ctx: StateContext<TagModel>): void {
    const { site } = ctx.getState().tc_vars.customVars;
    if (!site[6] || !site[7]) {
      return;
    }
    for (const view of this.early.splice(0)) {
      // the view's own variables count for this view only
      this.tags.pageSend({ ...view, customVars: { site: { ...site, ...view.customVars?.site } } });
    }
  }
}
