/** Analytics label of a savings project, by project code. */
export const projetWexilLabelTag: Record<string, string> = {
  ES_MAR_PAC: 'mariage_pacs',
  ER_RES_PRC: 'residence_principale',
  ES_RES_PRC: 'residence_principale',
  ES_RET: 'retraite',
  ER_RET: 'retraite',
  ES_RES_ARG: 'reserve_d_argent',
};

/** Status of a plan that the managed allocation is offered for, before the saver has subscribed. */
export const WEXIL_ELIGIBLE = 'ELIGIBLE';
