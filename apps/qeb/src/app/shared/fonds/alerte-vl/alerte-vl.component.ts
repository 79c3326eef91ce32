/*
 * Loads the alerts set on one fund into a form, then posts the list that the form describes or
 * deletes what is set. ngOnInit starts load, whose answer goes through show into the controls
 * before state becomes ready. validate makes the way back, from controls to a list. A deletion
 * empties the form through the provider's deletedAlerte stream, not through the callback of the
 * request.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidationErrors,
} from '@angular/forms';
import { type AlerteFonds, type PositionFonds, Tcc } from '@zuv/models';
import { finalize } from 'rxjs';
import type { AlerteFondsVoulue } from '../../../core/alerte/alerte.model';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { AlerteVlProvider } from '../../../core/alerte/alerte-vl/alerte-vl.provider';
import { AmountFieldComponent } from '../../forms/amount/amount-field.component';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { SwitchComponent } from '../../forms/switch.component';
import { NothingComponent } from '../../ui/nothing/nothing.component';
import { ThemeMaterialPipe } from '../../pipes/theme.pipe';
import { SharedModule } from '../../shared.module';

/** Lets a saver be told when the value of a fund leaves the range that he sets. */
@Component({
  selector: 'app-alerte-vl',
  imports: [
    AmountFieldComponent,
    FailureNoteComponent,
    NothingComponent,
    ReactiveFormsModule,
    SharedModule,
    SwitchComponent,
    ThemeMaterialPipe,
  ],
  templateUrl: './alerte-vl.component.html',
  styleUrl: './alerte-vl.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlerteVlComponent implements OnInit {
  private readonly provider = inject(AlerteVlProvider);

  readonly fond = input.required<Pick<PositionFonds, 'idFonds'> & { vl?: number | null }>();
  /** Colour name of the page, such as "pink". */
  readonly theme = input<string>();

  /**
   * Read before the form is built, since the field below depends on it: spreading false adds no
   * key, so this edition has no report control and the code must allow for its absence.
   */
  protected readonly isWUZ = inject(CONFIG_PROVIDER).configTCC === Tcc.WUZ;
  /**
   * A fund without a value counts as 0.
   */
  protected readonly vl = computed(() => this.fond().vl ?? 0);
  protected readonly alerteVlForm = new FormGroup(
    {
      vlDepasse: new FormControl<number | null>(null),
      vlSous: new FormControl<number | null>(null),
      ...(!this.isWUZ && { report: new FormControl<boolean | null>(null) }),
    },
    oneFieldFilled,
  );
  /**
   * Undefined until the form first changes, as valueChanges doesn't emit its initial value.
   */
  protected readonly values = toSignal(this.alerteVlForm.valueChanges);

  /** Saving waits for "ready": before that, the slice may hold another fund's alerts. */
  protected readonly state = signal<'loading' | 'ready' | 'failed'>('loading');
  /** Stays true after a deletion, so that the focused button doesn't disappear. */
  protected readonly existAlerte = signal(false);
  protected readonly saving = submission();
  protected readonly deleting = submission();

  constructor() {
    // takeUntilDestroyed without an argument needs an injection context, hence the constructor.
    // The reset also makes the controls pristine again, so a later load may fill them.
    this.provider
      .deletedAlerte()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.alerteVlForm.reset());
  }

  ngOnInit(): void {
    this.load();
  }

  /**
   * Serves the first load and another try alike. finalize runs after a completion as well as an
   * error: if state is still loading by then, no answer came and it turns to failed, while ready
   * is left alone.
   */
  protected load(): void {
    this.state.set('loading');
    this.provider
      .getAlertesFond(this.fond().idFonds)
      .pipe(finalize(() => this.state.update(state => (state === 'loading' ? 'failed' : state))))
      .subscribe(alertes => {
        this.show(alertes);
        this.state.set('ready');
      });
  }

  /**
   * Number makes the stored string an amount, so "15" becomes 15. A side without an alert gives
   * null, which clears an untouched field.
   */
  private show(alertes: readonly AlerteFonds[]): void {
    const valeur = (sens: AlerteFonds['sens']) => {
      const alerte = alertes.find(alerte => alerte.sens === sens);
      return alerte ? Number(alerte.valeur) : null;
    };
    // What the saver has entered meanwhile stays.
    const { vlDepasse, vlSous, report } = this.alerteVlForm.controls;
    // setValue leaves a control pristine, so what was filled in here can be replaced by a later
    // load; only input from the saver protects a field.
    if (vlDepasse.pristine) vlDepasse.setValue(valeur('PLAFOND'));
    if (vlSous.pristine) vlSous.setValue(valeur('PLANCHER'));
    // Null means that the switch has not been set yet. A false is a choice and must survive, which
    // ?? ensures and || would not.
    report?.setValue(report.value ?? alertes.some(({ type }) => type === 'REPORT'));
    this.existAlerte.set(alertes.length > 0);
  }

  protected validate(): void {
    const { idFonds } = this.fond();
    const { vlDepasse, vlSous, report } = this.alerteVlForm.value;
    // Null and 0 are both skipped: a ceiling of 16.5 with a floor of 0 and no report gives a
    // single PLAFOND entry with "16.5". The list is empty exactly when oneFieldFilled reports an
    // error.
    const alertes: AlerteFondsVoulue[] = [];
    if (vlDepasse) alertes.push({ idFonds, sens: 'PLAFOND', type: 'VL', valeur: String(vlDepasse) });
    if (vlSous) alertes.push({ idFonds, sens: 'PLANCHER', type: 'VL', valeur: String(vlSous) });
    if (report) alertes.push({ idFonds, type: 'REPORT' });

    this.deleting.clear();
    this.saving.send(
      () => this.provider.postAlerteFond(alertes),
      () => this.existAlerte.set(true),
    );
  }

  protected deleteAlerte(): void {
    this.saving.clear();
    // existAlerte is left as it is, and the fields are emptied by the subscription in the
    // constructor.
    this.deleting.send(() => this.provider.deleteAlerte());
  }
}

/** A floor of 0 alone asks for nothing. */
function oneFieldFilled({ value }: AbstractControl<object>): ValidationErrors | null {
  // Null, 0 and false count as not filled: { 16, null, false } passes, { null, 0, false } does
  // not.
  return Object.values(value).some(Boolean) ? null : { oneFieldFilled: true };
}
