import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import type { PositionEligible } from '@zuv/models';
import { type EpargneGlobal, epargneGlobalOf, type PlanRachetable } from './calculs/plans';
import { RACHAT_PROVIDER } from './rachat.provider';

export const EpargneGlobalResolver: ResolveFn<EpargneGlobal> = () =>
  epargneGlobalOf(inject(RACHAT_PROVIDER).positions());

export const SaisieResolver: ResolveFn<PlanRachetable[]> = () => inject(RACHAT_PROVIDER).plansRenseignes();

export const SaisieDetailResolver: ResolveFn<PositionEligible[]> = ({ queryParamMap }) =>
  inject(RACHAT_PROVIDER).positionsOf(queryParamMap.get('code'));
