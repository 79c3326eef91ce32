import { inject } from '@angular/core';
import type { PositionDispositif, PositionFonds } from '@zuv/models';
import { ProfilTextPipe } from '../dispositifs/profil-text.pipe';
import { FormatPipe } from '../pipes/format.pipe';
import { type AllocationLine, hasProfil } from './allocation.model';

export interface PlanLine extends AllocationLine {
  part: PositionDispositif;
  fond?: PositionFonds;
  /** What the saver holds on this line. */
  held: number;
}

/**
 * Gives the function that makes the lines of a plan's sub-plans: one for each fund of a free part, one for a whole
 * managed part. Call it in a field.
 */
export function planLines(): (parts: readonly PositionDispositif[]) => PlanLine[] {
  const lookOf = managedLook();
  const format = inject(FormatPipe);

  const managed = (part: PositionDispositif): PlanLine => ({
    ...lookOf(part.profilePilotageDto?.codeProfilDeRisque),
    part,
    idDispositif: part.idDispositif,
    needsProfil: hasProfil(part) ? undefined : part,
    held: part.mtBrut,
  });

  const free = (part: PositionDispositif, fond: PositionFonds): PlanLine => {
    const performance = format.transform(fond.performanceUnAn, 'percent');
    const sign = (fond.performanceUnAn ?? 0) > 0 ? '+' : '';
    return {
      part,
      fond,
      idDispositif: part.idDispositif,
      group: 'shared#allocation.gestion_libre',
      label: fond.libelleFonds,
      facts: performance
        ? [{ key: 'shared#allocation.un_an', interpolation: { performance: sign + performance } }]
        : [],
      held: fond.mtBrut,
    };
  };

  return parts =>
    parts.flatMap(part =>
      part.modeGestionDispositif === 'PILOTE'
        ? managed(part)
        : part.positionsSalarieFondsDto.map(fond => free(part, fond)),
    );
}

/** Gives the function that names a managed line after its risk profile, a text of "vuxo-core:vuxo". */
export function managedLook(): (
  codeProfil: string | undefined,
) => Pick<AllocationLine, 'group' | 'label' | 'facts'> {
  const profils = inject(ProfilTextPipe);
  return codeProfil => {
    const profil = profils.transform(codeProfil);
    return {
      group: 'shared#allocation.gestion_pilotee',
      label: profil
        ? { key: 'shared#allocation.profil', interpolation: { profil } }
        : 'shared#allocation.sans_profil',
      facts: ['shared#allocation.fonds_choisis'],
    };
  };
}
