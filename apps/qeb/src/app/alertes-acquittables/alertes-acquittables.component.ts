import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import { ActivatedRoute } from '@angular/router';
import { groupBy } from '@zuv/utils';
import { filter, map, switchMap, tap } from 'rxjs';
import type { AlerteAcquittable, StepAcquittement } from '../core/alerte/alerte.model';
import { ALERTE_PROVIDER } from '../core/alerte/alerte.provider';
import { submission } from '../shared/forms/submission';
import { BypassSanitizeHtmlPipe } from '../shared/pipes/html.pipe';
import { FunctionPipe } from '../shared/pipes/values.pipe';
import { SharedModule } from '../shared/shared.module';
import { SpinnerComponent } from '../shared/ui/spinner/spinner.component';
import { SubnavComponent } from '../shared/subnav/subnav.component';

/** Shows, one step after the other, what a saver has to acknowledge: he goes on once he has ticked every box. */
@Component({
  selector: 'app-alertes-acquittables',
  imports: [
    BypassSanitizeHtmlPipe,
    FunctionPipe,
    MatCheckbox,
    ReactiveFormsModule,
    SharedModule,
    SpinnerComponent,
    SubnavComponent,
  ],
  templateUrl: './alertes-acquittables.component.html',
  styleUrl: './alertes-acquittables.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertesAcquittablesComponent {
  private readonly alertes = inject(ALERTE_PROVIDER);

  /** Shown while the address names no other. */
  private currentStep = 0;
  private readonly content = signal<StepAcquittement | undefined>(undefined);

  protected readonly navInfo = { text: { key: 'alert-page#ui.page.alert-page.page_title' } };
  protected readonly isLastStep = toSignal(this.alertes.isLastStep());
  protected readonly sending = submission();

  /** Notices by their code; null for a communication, which stands alone. */
  protected readonly groupementAlerteMetier = computed(() => {
    const content = this.content();
    return Array.isArray(content) && content.length ? groupBy(content, 'code') : null;
  });
  protected readonly alerteAcqCommunication = computed(() => {
    const content = this.content();
    return !content || Array.isArray(content) ? null : content;
  });
  /** What stands under one title. */
  protected readonly blocks = computed((): AlerteAcquittable[][] => {
    const communication = this.alerteAcqCommunication();
    const byCode = Object.entries(this.groupementAlerteMetier() ?? {}).sort(([a], [b]) => (a < b ? -1 : 1));
    return communication ? [[communication]] : byCode.map(([, alertes]) => alertes);
  });
  /** Block by block: codes may hold dots, which the names of a form can't. Each step starts with open boxes. */
  protected readonly alerteAcqForm = computed(
    () => new FormArray(this.blocks().map(alertes => new FormArray(alertes.map(toTick)))),
  );

  private readonly form = viewChild<ElementRef<HTMLElement>>('form');

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map(params => Number(params.get('etape')) || 0),
        tap(step => (this.currentStep = step)),
        switchMap(step => this.alertes.getAlerteAcquittables(step)),
        takeUntilDestroyed(),
      )
      .subscribe(content => {
        this.content.set(content);
        // A screen reader goes on with the new step, not with the button of the old one.
        this.form()?.nativeElement.focus();
      });
  }

  protected navigateNext(): void {
    this.sending.send(() =>
      this.alertes.navigateNext(this.currentStep).pipe(filter(isRecorded => isRecorded)),
    );
  }

  protected numberOfInvalidEntry(values: readonly unknown[]): number {
    return values.filter(value => value !== true).length;
  }
}

function toTick(): FormControl<boolean | '' | null> {
  return new FormControl<boolean | ''>('', Validators.requiredTrue);
}
