import { inject, Injectable } from '@angular/core';
import { Action, createSelector, Selector, State, type StateContext } from '@ngxs/store';
import type { ConfigurationAide, RessourceAide } from '@zuv/models';
import { tap } from 'rxjs';
import { GlobalReinit } from '../app/app.action';
import { Loads } from '../store/loads';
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
  private readonly loads = new Loads();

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
    const { ressource } = params;
    if (ctx.getState().ressources[ressource]) {
      return;
    }
    return this.loads.join(ressource, () =>
      this.service
        .getConfigHelp(params)
        .pipe(
          tap(help => ctx.patchState({ ressources: { ...ctx.getState().ressources, [ressource]: help } })),
        ),
    );
  }

  @Action(GetConfigHelpPageAction)
  getConfigHelpPage(ctx: Context, { params }: GetConfigHelpPageAction) {
    if (ctx.getState().configuration) {
      return;
    }
    return this.loads.join('', () =>
      this.service.getConfigHelp(params).pipe(tap(configuration => ctx.patchState({ configuration }))),
    );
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
