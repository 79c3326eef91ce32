/*
 * Shows when the saver's funds become available, in groups: now, on each later day, and at
 * retirement. The plan code in the address chooses between the funds of one plan and those of all,
 * and a new code loads the list again. The funds pass through `toEcheancier`, which sorts them by
 * day, and then through `groupesOf`, which adds the texts and drops empty groups. A group handed
 * to `openModal` is reduced to one line for each fund and shown in a dialog whose code is loaded
 * on demand.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { frenchDay } from '@zuv/utils';
import { map, type Observable } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { RetirementWaysComponent } from '../../shared/dispositifs/retirement-ways.component';
import type { ListeAvoirsFonds } from '../../shared/fonds/liste-avoirs-fonds/liste-avoirs-fonds.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { AttestationPositionComponent } from './attestation-position.component';
import { dayStamp, type Echeance, type Echeancier, mergeEcheances, toEcheancier } from './echeancier';
import { ECHEANCES_PROVIDER } from './echeances.provider';

/**
 * `supports` is left out because the lines by fund are built only when a group is opened; until
 * then it keeps its single maturities.
 */
interface Groupe extends Omit<ListeAvoirsFonds, 'supports'> {
  /** Key of a text, or a date. */
  label: string;
  echeances: Echeance[];
  isRetraite?: boolean;
}

/** When the saver's money becomes available. */
@Component({
  selector: 'app-echeances',
  imports: [
    AttestationPositionComponent,
    LoadedDirective,
    RetirementWaysComponent,
    RouterLink,
    SharedModule,
    SubnavComponent,
  ],
  templateUrl: './echeances.component.html',
  styleUrl: './echeances.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EcheancesComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly provider = inject(ECHEANCES_PROVIDER);
  /**
   * Used as a service, since the labels are built in code and not in the template.
   */
  private readonly format = inject(FormatPipe);
  private readonly dialog = dialogOpener();

  /** In the address: the code of a plan. Without it all plans count. */
  readonly dispositif = input<string>();

  protected readonly canWithdraw = toSignal(this.app.getActivationRachatMelvor());
  protected readonly navInformation = computed(() => {
    const code = this.dispositif();
    return {
      text: { key: 'echeances#ui.page.echeances.titre_header' },
      backLink: code ? `/dispositif/${code}` : '/dashboard',
    };
  });
  protected readonly echeances = rxResource({
    // The code is wrapped in an object on purpose: a bare `undefined` would leave the resource
    // idle, and the page for all plans would never load.
    params: () => ({ code: this.dispositif() }),
    stream: ({ params: { code } }) => this.getAllEcheances(code),
  });

  private getAllEcheances(code: string | undefined): Observable<Groupe[]> {
    const fonds$ = code
      ? this.provider.getPositionsSalarieFondsDto(code)
      : this.provider.getDispositifsPositions();
    // The provider's stream stays on the store, so plans that change there are grouped anew
    // without a change of the address. Today is worked out at each of these values, in the form
    // that the maturities are compared in: 2026-03-14 becomes 20260314.
    return fonds$.pipe(map(fonds => this.groupesOf(toEcheancier(fonds, dayStamp(frenchDay())))));
  }

  /** What becomes available together; nothing that is empty. */
  private groupesOf(echeancier: Echeancier): Groupe[] {
    const { listeDispo, totalDispo, listeByDate, listeRetraite, totalRetraite } = echeancier;
    const dispo = 'ui.component.liste_avoirs.epargne_disponible';
    // This is the order of the groups: what is available, then the later days as `toEcheancier`
    // sorted them, then retirement. Only the groups of a later day carry a `date`.
    return [
      { label: dispo, title: { key: dispo }, total: totalDispo, echeances: listeDispo },
      ...listeByDate.map(({ date, total, listEcheance: echeances }) => {
        // The formatted day serves twice, as the label of the group and as the date inside its
        // title; the raw `date` goes along for the dialog.
        const label = this.format.transform(date, 'date', 'd MMMM yyyy') ?? '';
        const key = 'ui.component.liste_avoirs.epargne_date_disponible';
        return { label, title: { key, interpolation: { date: label } }, total, date, echeances };
      }),
      {
        label: 'echeances#ui.page.echeances.retraite',
        title: { key: 'ui.component.liste_avoirs.epargne_disponible_retraite' },
        total: totalRetraite,
        echeances: listeRetraite,
        isRetraite: true,
      },
    ].filter(({ echeances }) => echeances.length > 0);
  }

  protected openModal({ title, total, date, echeances }: Groupe): void {
    this.app.setTc_vars({ name: 'details_echeance', chapter1: '', level2: 1 });
    // A fund may have several maturities in one group: 10 and 20 of the same fund become one line
    // of 30. The total is passed on as it is, since merging doesn't change it.
    const data: ListeAvoirsFonds = { title, total, date, supports: mergeEcheances(echeances) };
    this.dialog.open(
      () =>
        import('../../shared/fonds/liste-avoirs-fonds/liste-avoirs-fonds.component').then(
          m => m.ListeAvoirsFondsComponent,
        ),
      data,
      { panelClass: 'mat-fullscreen-modal' },
    );
  }
}
