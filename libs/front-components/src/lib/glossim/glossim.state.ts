import { inject, Injectable } from '@angular/core';
import { Action, Selector, State, type StateContext } from '@ngxs/store';
import {
  GlobalReinit,
  GlossimChangeLanguageAction,
  GlossimSetAvailableLanguageAction,
  GlossimSetLanguageAction,
  GlossimToggleAction,
} from './glossim.action';
import { GLOSSIM_INITIAL_STATE, type GlossimLanguage, type GlossimModel } from './glossim.model';
import { GLOSSIM_PROVIDER } from './glossim.provider';

@State<GlossimModel>({ name: 'GlossimState', defaults: GLOSSIM_INITIAL_STATE })
@Injectable()
export class GlossimState {
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  @Selector()
  static display(state: GlossimModel): boolean {
    return state.display;
  }

  @Selector()
  static activeLng(state: GlossimModel): string {
    return state.activeLng;
  }

  @Selector()
  static fallbackLng(state: GlossimModel): string {
    return state.fallbackLng;
  }

  @Selector()
  static available(state: GlossimModel): GlossimLanguage[] {
    return state.available;
  }

  @Selector()
  static calendar(state: GlossimModel): string {
    return state.calendar;
  }

  @Selector()
  static languageCode(state: GlossimModel): string {
    return activeLanguage(state).code;
  }

  @Selector()
  static thousandsSep(state: GlossimModel): string {
    return activeLanguage(state).thousandsSep;
  }

  @Selector()
  static decimalPoint(state: GlossimModel): string {
    return activeLanguage(state).decimalPoint;
  }

  @Action(GlossimToggleAction)
  toogleDisplay(ctx: StateContext<GlossimModel>) {
    ctx.patchState({ display: !ctx.getState().display });
  }

  @Action(GlossimChangeLanguageAction)
  changeLanguage(_ctx: StateContext<GlossimModel>, { payload }: GlossimChangeLanguageAction) {
    void this.glossim.changeLanguage(payload);
  }

  @Action(GlossimSetLanguageAction)
  setLanguage(ctx: StateContext<GlossimModel>, { payload }: GlossimSetLanguageAction) {
    ctx.patchState({ activeLng: payload });
  }

  @Action(GlossimSetAvailableLanguageAction)
  setAvailableLanguage(ctx: StateContext<GlossimModel>, { payload }: GlossimSetAvailableLanguageAction) {
    ctx.patchState({ available: payload });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: StateContext<GlossimModel>) {
    ctx.setState(GLOSSIM_INITIAL_STATE);
  }
}

/** A language that isn't offered is written like the default one. */
function activeLanguage({ available, activeLng }: GlossimModel): GlossimLanguage {
  return available.find(({ id }) => id === activeLng) ?? GLOSSIM_INITIAL_STATE.available[0]!;
}
