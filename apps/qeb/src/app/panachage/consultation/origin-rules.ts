import type { OriginRules } from '../../core/dispositifs/origines';

/** In a contract every sub-plan is a compartment, whoever manages it. */
export const CONTRACT_RULES: OriginRules = {
  isArt83: ({ dispositifArt83, dispositifAssurance }) => dispositifArt83 || !!dispositifAssurance,
  hasCompartment: () => true,
  codePoche: ({ codePocheEpargneRetraite }) => codePocheEpargneRetraite ?? '',
  isDescretionnaire: () => false,
};
