/*
 * Shows the past performance of one sample fund and opens two dialogs, both loaded on click. The
 * same fund object feeds the performance list on the page and the fund sheet, which can be opened
 * on its own or as part of a payment. The division dialog gets data that is built at the moment of
 * the call.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { PositionFonds } from '@zuv/models';
import { dialogOpener } from '../shared/dialog/dialog-opener';
import type { ModalFondData } from '../shared/fonds/fiche-fond/modal-fond.component';
import { PerfPasseesComponent } from '../shared/fonds/perf-passees/perf-passees.component';
import type { RepartitionPercola } from '../shared/dispositifs/repartition-percola/repartition-percola.component';

/**
 * The end date and the source are the same for each figure, so samples differ in code and value
 * alone.
 */
const performance = (codeDonnee: string, valeur: number) => ({
  codeDonnee,
  valeur,
  dtFin: '2026-02-28',
  source: 'FOURNI',
});

/** What journeys show of a fund. */
@Component({
  imports: [PerfPasseesComponent],
  template: `
    <h1>Funds</h1>
    <section class="card"><app-perf-passees [performances]="fond.performanceDtoList!" /></section>
    <br />
    <div class="row">
      <button type="button" class="btn" (click)="openFond()">Sheet of a fund</button>
      <button type="button" class="btn" (click)="openFond('VV')">Sheet inside a payment</button>
      <button type="button" class="btn" (click)="openRepartition()">Division of a payment</button>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FondsSamples {
  private readonly dialog = dialogOpener();

  /**
   * The figures agree with each other, so change them together: 8.7167 + 28.0958 parts make
   * 36.8125, and 8.7167 parts at 142.37 come to about 1241. It is a partial object, and the
   * template asserts that the performance list is there, so that field has to stay.
   */
  protected readonly fond: Partial<PositionFonds> = {
    idFonds: 'F01',
    libelleFonds: 'Orvane Actions Monde',
    nature: 'FCPE',
    SRRI: '5',
    nbParts: 36.8125,
    vl: 142.37,
    dtVl: '2026-03-12',
    periodiciteVlFonds: 'Quotidien',
    flagAbondableVV: true,
    positionSalarieFondsEchDto: [
      { dtEcheance: '2025-06-01', mtBrut: 1241, nbParts: 8.7167 },
      { dtEcheance: '2029-06-01', mtBrut: 4000, nbParts: 28.0958 },
    ],
    performanceDtoList: [
      performance('BIP_PERF_1Y_N', 11.84),
      performance('PERF365_GLIS_5Y_N', 9.12),
      performance('PERF_GLIS_5Y_NA_N', 54.71),
    ],
  };

  /**
   * Without an argument the journey type is undefined, which is how the plain sheet is opened.
   */
  protected openFond(typeParcours?: 'VV'): void {
    // The cast turns the partial fund into a full one, so the compiler will not report a field
    // that the sheet reads and the sample lacks. The satisfies check still covers the other
    // fields.
    this.dialog.open(
      () => import('../shared/fonds/fiche-fond/modal-fond.component').then(m => m.ModalFondComponent),
      { fond: this.fond as PositionFonds, theme: 'blue', typeParcours } satisfies ModalFondData,
    );
  }

  protected openRepartition(): void {
    // Names the four values by position: label, risk, percentage, amount.
    const support = (
      libelleFonds: string,
      risque: string,
      pourcentageSupport: number,
      montantSupport: number,
    ) => ({
      libelleFonds,
      risque,
      pourcentageSupport,
      montantSupport,
    });
    // The last share is 33.34 so that the percentages add up to 100. The amounts equal the
    // percentages because the sample payment is 100 as well.
    const positionsSalarieFondsDto = [
      support('Ostrevane Fonds en euros', '1', 33.33, 33.33),
      support('Norlune Climat', '4', 33.33, 33.33),
      support('Sélune Obligations Monde', '3', 33.34, 33.34),
    ];
    // The three funds are wrapped in a single plan, though the dialog takes a list of plans.
    this.dialog.open(
      () =>
        import('../shared/dispositifs/repartition-percola/repartition-percola.component').then(
          m => m.RepartitionPercolaComponent,
        ),
      { listDispos: [{ typeDispositif: 'PERCO', positionsSalarieFondsDto }] } satisfies RepartitionPercola,
    );
  }
}
