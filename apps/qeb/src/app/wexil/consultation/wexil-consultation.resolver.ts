import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import { WEXIL_PROVIDER } from '../wexil.provider';

/** Chooses the plan that the address names. The screen loads it: a read left running here would be cut. */
export const WexilConsultationResolver: ResolveFn<true> = ({ queryParamMap }) => {
  const code = queryParamMap.get('code');
  if (code) inject(WEXIL_PROVIDER).setCarte(code);
  return true;
};
