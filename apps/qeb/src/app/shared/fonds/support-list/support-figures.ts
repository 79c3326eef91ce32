import { inject, Injectable } from '@angular/core';
import { getPerformanceWithCode } from '../../../core/utils/fonds/performance';
import { risqueFond } from '../../../core/utils/fonds/sort-fonds';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { FormatPipe } from '../../pipes/format.pipe';
import type { Support, SupportFilter } from './support-filters';

/** The dated entry that a performance shows. */
export const CODES: Partial<Record<SupportFilter, string>> = {
  perf1: 'BIP_PERF_1Y_N',
  perf5: 'PERF365_GLIS_5Y_N',
  perf5Cumul: 'PERF_GLIS_5Y_NA_N',
};

/** One figure of a fund, and what explains it. */
export interface Figure {
  text: string;
  small?: string;
}

/** Writes the figures of funds. Rows keep the texts: pipes would ask for them again at each change of the page. */
@Injectable({ providedIn: 'root' })
export class SupportFigures {
  private readonly format = inject(FormatPipe);
  private readonly translate = inject(TranslatePipe);

  of(fond: Support, filter: SupportFilter): Figure {
    const amount = (value: number | null | undefined) => this.format.transform(value || 0, 'amount');
    const date = (value: unknown) => this.format.transform(value, 'date');
    switch (filter) {
      case 'partValue':
        return {
          text: `${this.format.transform(fond.vl, 'vl') ?? ''}\u00a0€`,
          small: this.text('au', { date: date(fond.dtVl) }),
        };
      case 'percent':
        return { text: `${amount(fond.pourcentageSupport)}\u00a0%` };
      case 'levelOfRisk':
        return { text: this.risk(fond) ?? '-' };
      case 'estimateValue':
        return { text: typeof fond.mtPMV === 'number' ? `${amount(fond.mtPMV)}\u00a0€` : '-' };
      case 'horizonPlacement':
        return { text: String(fond.horizonPlacement || '-') };
      case 'part':
        return { text: this.format.transform(fond.nbParts || 0, 'nb_parts')! };
      case 'libelle':
      case 'total':
        return { text: `${amount(fond.mtBrut)}\u00a0€` };
      default: {
        const entry = getPerformanceWithCode(fond.performanceDtoList, CODES[filter]!);
        if (!entry) return { text: '-' };
        const sign = entry.valeur > 0 ? '+' : '';
        return { text: `${sign}${amount(entry.valeur)}\u00a0%`, small: `(${date(entry.dtFin)})` };
      }
    }
  }

  /** The same where no header says what it is. */
  alone(fond: Support, filter: SupportFilter): Figure {
    const figure = this.of(fond, filter);
    if (filter === 'part') return { text: this.text('nb_parts', { parts: figure.text }) };
    const isTotal = filter === 'total' || filter === 'libelle';
    return isTotal ? { ...figure, small: this.of(fond, 'percent').text } : figure;
  }

  /** "Risque 5 sur 7" */
  risk(fond: Support): string | null {
    const srri = risqueFond(fond);
    return srri ? this.translate.transform('ui.component.fiche_fond.niveau_risque', { srri }) : null;
  }

  /** What one part of it is worth, and since when. */
  value({ dtVl, vl }: Support): string {
    return this.text('vl', {
      date: this.format.transform(dtVl, 'date'),
      vl: this.format.transform(vl, 'vl'),
    });
  }

  text(key: string, values: Record<string, unknown>): string {
    return this.translate.transform(`dispositif#ui.component.support_list.${key}`, values);
  }
}
