import { InjectionToken, type Type } from '@angular/core';
import type { Params } from '@angular/router';
import type { PositionDispositif } from '@zuv/models';
import type { Observable } from 'rxjs';
import type { GraphePilote, GraphePiloteParams } from '../../../core/dispositifs/dispositifs.model';

/** The glide path that a saved change asks for. */
export type SavedProfil = Pick<GraphePiloteParams, 'profilDeRisque'> &
  Partial<Pick<GraphePiloteParams, 'dateHorizon'>>;

/** What sets the pages of a plan apart from those of a retirement contract. Each area's routes provide their own. */
export interface PlanPages {
  /** The area's address, which the plan's code follows. */
  root: string;
  /** The page of a part, below its plan's. Several parts may share one kind of management. */
  linkTo(part: PositionDispositif, isOneOfSeveral: boolean): { path: string[]; queryParams?: Params };
  /** Each part shows its label, also when its kind of management tells it from the others. */
  labelsParts: boolean;
  /** Title, as a finished text, and help topic of a part's page. */
  headOf(part: PositionDispositif): { title: string; faqType?: string };
  /** One such part hides the gains of all that is shown with it. */
  hidesGains(part: PositionDispositif): boolean;

  graphePilote(params: GraphePiloteParams, part: PositionDispositif): Observable<GraphePilote>;
  canChangeProfil(part: PositionDispositif): boolean;
  /** The dialog that changes a managed part, and its data. `part$` replays the part and follows it. */
  profilDialog(
    part: PositionDispositif,
    part$: Observable<PositionDispositif>,
    saved: (profil: SavedProfil) => void,
  ): [load: () => Promise<Type<unknown>>, data: unknown];
}

export const PLAN_PAGES = new InjectionToken<PlanPages>('PLAN_PAGES');
