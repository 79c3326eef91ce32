import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { SyntheseWexil } from '../../core/wexil/wexil-journey.model';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import { wexilTag } from '../wexil-screen';

/** The subscription, or its change, is recorded. */
@Component({
  selector: 'app-wexil-synthese',
  imports: [JourneyConfirmationComponent],
  template: `
    <app-confirmation
      heading="wexil#ui.page.wexil.synthese_title"
      [text]="record().isMoving ? 'wexil#synthese.texte' : 'wexil#validation.aucun_mouvement'"
      [reference]="record().referenceOp"
      [lines]="lines()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilSyntheseComponent implements OnInit {
  private readonly app = inject(APP_PROVIDER);

  /** With the project's name, and whether funds are sold or bought. */
  readonly record = input.required<SyntheseWexil & { projet: string; isMoving: boolean }>();

  protected readonly lines = computed(() => {
    const { libelleCarte, libelleEntreprise, projet } = this.record();
    return [
      { label: 'wexil#plan', value: libelleCarte },
      { label: 'wexil#entreprise', value: libelleEntreprise },
      { label: 'wexil#projet', value: projet },
    ];
  });

  ngOnInit(): void {
    const { codeRegroupement, nomProjet } = this.record();
    this.app.setTc_vars(wexilTag('confirmation', codeRegroupement, nomProjet));
  }
}
