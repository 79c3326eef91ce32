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
      <p><trad [key]="isUnpaid() ? 'versement#carte.rien_debite' : 'versement#carte.annule_texte'" /></p>
    </div>
  `,
  host: { class: 'note note-warning' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardOutcomeComponent implements OnInit {
  private readonly app = inject(APP_PROVIDER);

  /** The provider's, or "abandoned" before any page of his. */
  readonly status = input.required<string>();

  protected readonly outcome = computed(() =>
    this.status() === 'refused' ? 'versement#carte.echec' : 'versement#carte.annule',
  );
  /** "canceled" is also the browser's Back, with the provider's word still on its way. */
  protected readonly isUnpaid = computed(() => ['refused', 'abandoned'].includes(this.status()));

  ngOnInit(): void {
    this.app.showSnackBar({ message: this.outcome(), opts: { duration: 2000 } });
  }
}
