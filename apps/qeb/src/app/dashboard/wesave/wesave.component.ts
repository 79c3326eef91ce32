import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ButtonsAlignment } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { SharedModule } from '../../shared/shared.module';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** The savings-aggregation partner: what the saver holds there beside what he holds here, and the way in. */
@Component({
  selector: 'qeb-wesave',
  imports: [FailureNoteComponent, NothingComponent, SharedModule],
  templateUrl: './wesave.component.html',
  styleUrl: './wesave.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WesaveComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dashboard = inject(DASHBOARD_PROVIDER);
  private readonly dialog = dialogOpener();

  /** End of the keys of title and disclaimer. */
  readonly titleKey = input('');
  /** What the saver holds here; undefined while it loads, null when it can't be told. */
  readonly totalEncour = input<number | null>();

  protected readonly consentement = rxResource({ stream: () => this.dashboard.getWesaveConsent() });
  protected readonly isConnected = computed(
    () => this.consentement.hasValue() && this.consentement.value().statut === true,
  );
  /** Without the consent the partner tells nothing. */
  protected readonly totalExterne = rxResource({
    params: () => this.isConnected() || undefined,
    stream: () => this.dashboard.getWesaveTotalAmount(),
    defaultValue: 0,
  });

  /** The way in is being asked for. */
  protected readonly sending = submission();

  protected goToWeSave(): void {
    if (this.dashboard.wesaveConsent?.statut) {
      this.sending.send(() => this.dashboard.gotoWesave());
    } else {
      this.app.navigate(['/dashboard/wesave'], null, { state: { titleKey: this.titleKey() } });
    }
  }

  protected openExplanation(): void {
    this.dialog.modal({
      title: 'dashboard#dashboard.wesave.explanation_title',
      msg: 'dashboard#dashboard.wesave.explanation_description',
      buttonsAlign: ButtonsAlignment.Right,
      secondaryBtn: { label: 'default#ui.button.close' },
    });
  }
}
