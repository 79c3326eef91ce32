/*
 * Shows the recorded answer and compares the matching that was announced with the one recorded.
 * Two ways lead on from it: taking the answer back, through a dialog and `putRemiseEnCours`, or
 * going to the next bonus that waits, which `documentClick` offers. Both dialogs pass through
 * `show`, which keeps the page from catching the presses meant for them. `isRedirect` and
 * `isConfirm` carry this state between the press listener, the dialogs and the end of the page.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  inject,
  input,
} from '@angular/core';
import { rxResource, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { CodeAlerte, type Operation, type OptionsPaiement } from '@zuv/models';
import { fromEvent } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { datePrevCompta } from '../../core/operation/option-forms/form-state';
import { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener, type OpenedDialog } from '../../shared/dialog/dialog-opener';
import { submission } from '../../shared/forms/submission';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import { Journey } from '../../shared/journey/journey';
import { matchReduction } from '../../shared/journey/match-reduction';
import type { RecapLine } from '../../shared/journey/recap-lines.component';
import { TAKE_BACK } from '../../shared/operation/bo-modifier/bo-modifier.model';
import { SharedModule } from '../../shared/shared.module';
import type { DisplaySaisie } from '../dialog/prime-dialog.component';
import { PRIME_PROVIDER } from '../prime.provider';

/**
 * Filled by the summary page once the answer has gone through, so that there is something to show
 * before the details are loaded.
 */
export interface SynthesePrime {
  operation: Operation;
  optionsPaiement: OptionsPaiement;
  /** Gross, as it was announced. */
  abondement: number;
  lines: readonly RecapLine[];
}

/** The answer is recorded. From here the saver can take it back, and is led to the next bonus that waits. */
@Component({
  selector: 'app-synthese',
  imports: [JourneyConfirmationComponent, SharedModule],
  templateUrl: './synthese.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SyntheseComponent {
  private readonly prime = inject(PRIME_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();
  private readonly matching = matchReduction();

  readonly ref = input.required<string>();
  readonly record = input.required<SynthesePrime>();

  private readonly details = rxResource({
    params: this.ref,
    stream: ({ params }) => this.prime.getOperation(params),
  });
  /**
   * Until the details are there, null stands for the recorded amount, which keeps "not known"
   * apart from a matching of 0.
   */
  protected readonly reduction = computed(() =>
    this.matching(
      this.record().abondement,
      this.details.hasValue() ? this.details.value()?.montantBrutAbondement : null,
    ),
  );
  /**
   * The operation from the record serves while the details are loading.
   */
  protected readonly datePrevCompta = computed(() =>
    datePrevCompta(this.details.value() ?? this.record().operation),
  );
  /**
   * It starts as an empty list, so presses act as usual until a waiting bonus is known.
   */
  protected readonly operationsConcomitantes = rxResource({
    params: this.ref,
    stream: ({ params }) => this.prime.getOperationsConcomitantes(params),
    defaultValue: [],
  }).value;

  private readonly individu = this.prime.individu();
  protected readonly receptionMail = this.individu?.individuProfilDto?.email;
  private readonly alertes = toSignal(this.prime.getAlertes(), { initialValue: [] });
  /**
   * All the conditions must hold together, so it is not set while the list of alerts is still
   * empty, nor without an `individu`.
   */
  protected readonly isOFAC = computed(
    () =>
      this.alertes().length > 0 &&
      !this.record().optionsPaiement.entreprisePayeuse &&
      this.individu?.estSoumisOfac &&
      !this.individu.flagOfacValide,
  );

  protected readonly reopening = submission();
  /** False while a dialog is open: presses then belong to it. */
  private isRedirect = true;
  /** False once the saver has turned the next bonus down: he then leaves for the home page. */
  private isConfirm = true;

  constructor() {
    this.prime.loadAlertes([CodeAlerte.CommOFAC]);
    // In the capture phase the page sees a press before the element under it does, which is what
    // lets `documentClick` hold it back. The subscription ends with the page; otherwise presses on
    // later pages would be caught too.
    fromEvent<MouseEvent>(inject(DOCUMENT), 'click', { capture: true })
      .pipe(takeUntilDestroyed())
      .subscribe(press => this.documentClick(press));
    // This covers a departure by some other way after the offer was made. The session is tested
    // because its end can close the page as well, and then there is no home page to go to.
    inject(DestroyRef).onDestroy(() => {
      if (!this.isConfirm && this.app.isAuthenticated) this.app.navigate(['/dashboard']);
    });
  }

  protected getBo(): void {
    // The dialog does not open again while a request to take the answer back is under way.
    if (this.reopening.pending()) return;
    const { operation } = this.record();
    const dispositifs$ = this.prime.getAllDispositifs(operation.idEnt ?? '');
    const config = new ExtendedDialogModalConfig<DisplaySaisie>({
      title: 'journal#ui.page.journal.evmt.alert',
      payload: { operation, dispositifs$ },
      primaryBtn: {
        label: 'journal#ui.page.journal.listop.effac',
        appCloneurPerm: TAKE_BACK,
        do: () => this.putRemiseEnCours(),
      },
      secondaryBtn: { label: 'ui.button.cancel' },
    });
    // The dialog's code is loaded when it is opened; above, only a type is imported from it, which
    // would not pull it in.
    this.show(
      this.dialog.open(
        () => import('../dialog/prime-dialog.component').then(m => m.PrimeDialogComponent),
        config,
      ),
    );
  }

  /**
   * Success leaves the page. A failure keeps the saver on it with a message: a 409 has one of its
   * own, for a request that comes too late, and the others share the general one.
   */
  private putRemiseEnCours(): void {
    this.reopening.send(
      () => this.prime.putRemiseEnCours(this.ref()),
      () => this.leaveFor(''),
      ({ status }) =>
        this.app.showSnackBar({
          message: status === 409 ? 'journal#ui.page.journal.reopen.late' : 'ui.page.error.generic_error',
          action: 'OK',
          opts: { duration: 10_000 },
        }),
    );
  }

  /** Any press leads to the next bonus; of the keyboard's, only that on the main button. */
  private documentClick(press: MouseEvent): void {
    // Only the first of the waiting bonuses is offered.
    const idOpeInd = this.operationsConcomitantes()[0]?.idOpeInd;
    // A click made with a key has a `detail` of 0, one made with the mouse counts from 1. Keyboard
    // users can so still reach the other controls of the page.
    const isByKeyboard = press.detail === 0;
    const isOnMainButton = press.target instanceof Element && !!press.target.closest('app-retour-synthese');
    if (!idOpeInd || !this.isRedirect || (isByKeyboard && !isOnMainButton)) return;
    // The press is used up here: the link or button under it does nothing, and the dialog opens in
    // its place.
    press.preventDefault();
    press.stopPropagation();
    // The offer counts as turned down from the start and only `leaveFor` reverts that, so it does
    // not matter how the dialog is closed.
    this.isConfirm = false;
    this.show(
      this.dialog.modal({
        title: 'default#ui.modal.alert_operation',
        msg: {
          key: 'prime#ui.page.prime.confirm.info_operations_concomitantes',
          interpolation: { idOpeInd },
        },
        primaryBtn: {
          label: 'ui.button.continuer',
          do: () => this.leaveFor(`/prime/${encodeURIComponent(idOpeInd)}`),
        },
      }),
    );
  }

  private show({ closed }: OpenedDialog<unknown>): void {
    // Presses inside the dialog reach the document too, and would open the offer again on top of
    // it. The page takes them back when `closed` completes, not when it gives a value.
    this.isRedirect = false;
    closed.subscribe({ complete: () => (this.isRedirect = true) });
  }

  private leaveFor(path: string): void {
    // It must be set before the move: the end of the page would otherwise lead to the home page
    // and override the path chosen here.
    this.isConfirm = true;
    this.journey.go(path);
  }
}
