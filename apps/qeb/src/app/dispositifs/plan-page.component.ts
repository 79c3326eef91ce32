import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { catchError, of, switchMap, take } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { DISPOSITIFS_PROVIDER } from '../core/dispositifs/dispositifs.provider';
import { OrganisationEnum } from '../core/organisation/organisation.enum';
import { PanachageActivation } from '../core/panachage/panachage-activation';
import { DetailDispositifComponent } from '../shared/dispositifs/plan-pages/detail-dispositif/detail-dispositif.component';
import { SpinnerComponent } from '../shared/ui/spinner/spinner.component';

/** A plan's page. A retirement contract goes on to its own, where the account keeper has those. */
@Component({
  selector: 'app-plan-page',
  imports: [DetailDispositifComponent, SpinnerComponent],
  template: `
    @if (isElsewhere() === false) {
      <app-detail-dispositif />
    } @else {
      <app-spinner />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlanPageComponent {
  private readonly activation = inject(PanachageActivation);
  private readonly code = inject(ActivatedRoute).snapshot.params['id'] as string;

  /** When the switch can't be read the saver stays: this page shows a contract too. */
  protected readonly isElsewhere = toSignal(
    inject(DISPOSITIFS_PROVIDER)
      .getCarteDispositif(this.code)
      .pipe(
        take(1),
        switchMap(({ listeDispositifsDto }) =>
          listeDispositifsDto.some(({ idContratPER }) => idContratPER)
            ? this.activation.isOn(OrganisationEnum.ACTIVATION_PANACHAGE_CONSULTATION)
            : of(false),
        ),
        catchError(() => of(false)),
      ),
  );

  constructor() {
    const app = inject(APP_PROVIDER);
    effect(() => {
      if (this.isElsewhere()) app.navigate(['/panachage', this.code], null, { replaceUrl: true });
    });
  }
}
