import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { SharedModule } from '../shared.module';

/** Says that a card has not paid, on the step that the provider sends the saver back to. Needs the texts of "versement". */
@Component({
  selector: 'app-card-outcome',
  imports: [SharedModule],
  template: `
    <app-icon name="alert" />
    <div>
      <p>
        <b><trad [key]="outcome()" /></b>
      </p>
      <!-- The browser's Back counts as given up, also when the provider's word is still on its way. -->
      <p>
        <trad
          [key]="status() === 'canceled' ? 'versement#carte.annule_texte' : 'versement#carte.rien_debite'"
        />
      </p>
    </div>
  `,
  host: { class: 'note note-warning' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardOutcomeComponent implements OnInit {
  private readonly app = inject(APP_PROVIDER);

  readonly status = input.required<string>();

  protected readonly outcome = computed(() =>
    this.status() === 'canceled' ? 'versement#carte.annule' : 'versement#carte.echec',
  );

  ngOnInit(): void {
    this.app.showSnackBar({ message: this.outcome(), opts: { duration: 2000 } });
  }
}
