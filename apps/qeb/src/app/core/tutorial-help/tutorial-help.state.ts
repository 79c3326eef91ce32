import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import type { ConfigurationAide, RessourceAide } from '@zuv/models';
import { tap } from 'rxjs';
import { GlobalReinit } from '../app/app.actions';
import { DisplayContactAction, GetConfigHelpAction, GetConfigHelpPageAction } from './tutorial-help.action';
import { TutorialHelpService } from './tutorial-help.service';

export interface TutorialHelpModel {
  /** By journey. */
  ressources: Record<string, RessourceAide>;
  /** Of the help centre; absent until loaded. */
  configuration?: ConfigurationAide;
  contactDisplayed: boolean;
}

export const TUTORIAL_HELP_INITIAL_STATE: TutorialHelpModel = { ressources: {}, contactDisplayed: false };

type Context = StateContext<TutorialHelpModel>;

/** Which help is there. */
@State<TutorialHelpModel>({ name: 'TutorialHelpState', defaults: TUTORIAL_HELP_INITIAL_STATE })
@Injectable()
export class TutorialHelpState {
  private readonly service = inject(TutorialHelpService);

  @Selector()
  static configuration({ configuration }: TutorialHelpModel): ConfigurationAide | undefined {
    return configuration;
  }

  @Selector()
  static contactDisplayed({ contactDisplayed }: TutorialHelpModel): boolean {
    return contactDisplayed;
  }

  static getRessource(name: string) {
    return createSelector(
      [TutorialHelpState],
      ({ ressources }: TutorialHelpModel): RessourceAide | undefined => ressources[name],
    );
  }

  @Action(GetConfigHelpAction)
  getConfigHelp(ctx: Context, { params }: GetConfigHelpAction) {
    return this.service.getConfigHelp(params).pipe(
      tap(help => {
        ctx.patchState({ ressources: { ...ctx.getState().ressources, [params.ressource]: help } });
      }),
    );
  }

  @Action(GetConfigHelpPageAction)
  getConfigHelpPage(ctx: Context, { params }: GetConfigHelpPageAction) {
    return this.service.getConfigHelp(params).pipe(tap(configuration => ctx.patchState({ configuration })));
  }

  @Action(DisplayContactAction)
  displayContact(ctx: Context): void {
    ctx.patchState({ contactDisplayed: true });
  }

  @Action(GlobalReinit)
  globalReinit(ctx: Context): void {
    ctx.setState(TUTORIAL_HELP_INITIAL_STATE);
  }
}
