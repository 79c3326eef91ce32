import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import type { ListeAvoirsFonds } from '../../shared/liste-avoirs-fonds/liste-avoirs-fonds.component';
import { NothingComponent } from '../../shared/nothing/nothing.component';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { AttestationPositionComponent } from './attestation-position.component';
import { dayStamp, type Echeancier, type EcheancesDate, mergeEcheances, toEcheancier } from './echeancier';
import { ECHEANCES_PROVIDER } from './echeances.provider';

/** When the saver's money becomes available. */
@Component({
  selector: 'app-echeances',
  imports: [AttestationPositionComponent, NothingComponent, SharedModule, SubnavComponent],
  templateUrl: './echeances.component.html',
  styleUrl: './echeances.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EcheancesComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly provider = inject(ECHEANCES_PROVIDER);
  private readonly format = inject(FormatPipe);
  private readonly dialog = dialogOpener();

  /** In the address: the code of a plan. Without it all plans count. */
  readonly dispositif = input<string>();

  protected readonly navInformation = { text: { key: 'echeances#ui.page.echeances.titre_header' } };
  protected readonly echeances = rxResource({
    params: () => ({ code: this.dispositif() }),
    stream: ({ params: { code } }) => this.getAllEcheances(code),
  });

  constructor() {
    this.app.setTc_vars({ name: 'liste_echeances', chapter1: '', level2: 1 });
  }

  private getAllEcheances(code: string | undefined) {
    const fonds$ = code
      ? this.provider.getPositionsSalarieFondsDto(code)
      : this.provider.getDispositifsPositions();
    // the day of the device, wherever it is
    const today = dayStamp(new Intl.DateTimeFormat('sv-SE').format());
    return fonds$.pipe(map(fonds => toEcheancier(fonds, today)));
  }

  protected openDispo({ listeDispo, totalDispo: total }: Echeancier): void {
    this.openModal({
      title: { key: 'ui.component.liste_avoirs.epargne_disponible' },
      total,
      supports: mergeEcheances(listeDispo),
    });
  }

  protected openDate({ date, total, listEcheance }: EcheancesDate): void {
    const interpolation = { date: this.format.transform(date, 'date', 'd MMMM yyyy') };
    this.openModal({
      title: { key: 'ui.component.liste_avoirs.epargne_date_disponible', interpolation },
      total,
      date,
      supports: mergeEcheances(listEcheance),
    });
  }

  protected openRetraite({ listeRetraite, totalRetraite: total }: Echeancier): void {
    this.openModal({
      title: { key: 'ui.component.liste_avoirs.epargne_disponible_retraite' },
      total,
      supports: mergeEcheances(listeRetraite),
    });
  }

  private openModal(data: ListeAvoirsFonds): void {
    this.app.setTc_vars({ name: 'details_echeance', chapter1: '', level2: 1 });
    this.dialog.open(
      () =>
        import('../../shared/liste-avoirs-fonds/liste-avoirs-fonds.component').then(
          m => m.ListeAvoirsFondsComponent,
        ),
      data,
      { panelClass: 'mat-fullscreen-modal' },
    );
  }
}
