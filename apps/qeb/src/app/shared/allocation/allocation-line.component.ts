import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  type TemplateRef,
  untracked,
  viewChild,
} from '@angular/core';
import type { PositionDispositif } from '@zuv/models';
import { dialogOpener } from '../dialog/dialog-opener';
import { RiskBulletComponent } from '../fonds/risk-bullet/risk-bullet.component';
import { AmountInputDirective } from '../forms/amount/amount-input.directive';
import { AmountTextPipe } from '../forms/amount/amount-text.pipe';
import type { ReadAmount } from '../forms/amount/read-amount';
import { cap, typingPause } from '../forms/amount/typing-pause';
import { MessagePipe } from '../glossim/message.pipe';
import { beforeNext } from '../journey/step-checks';
import { SharedModule } from '../shared.module';
import type { Allocation } from './allocation';
import { type AllocationLine, lineKey } from './allocation.model';

let drawn = 0;

/** One line of `app-allocation-form`. It is redrawn only when its own figures change. */
@Component({
  selector: 'app-allocation-line',
  imports: [
    AmountInputDirective,
    AmountTextPipe,
    MessagePipe,
    NgTemplateOutlet,
    RiskBulletComponent,
    SharedModule,
  ],
  templateUrl: './allocation-line.component.html',
  styleUrls: ['../fonds/fund-name.scss', './allocation-line.component.scss'],
  host: { class: 'field field-money', role: 'listitem', '[class.is-error]': '!!error()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllocationLineComponent<L extends AllocationLine> {
  protected readonly amountText = inject(AmountTextPipe);
  private readonly dialog = dialogOpener();
  private readonly input = viewChild.required(AmountInputDirective);
  private readonly field = viewChild.required<AmountInputDirective, ElementRef<HTMLElement>>(
    AmountInputDirective,
    {
      read: ElementRef,
    },
  );

  readonly allocation = input.required<Allocation<L>>();
  readonly line = input.required<L>();
  readonly showPercent = input(false);
  readonly facts = input<TemplateRef<{ $implicit: L }>>();
  readonly below = input<TemplateRef<{ $implicit: L }>>();
  readonly openSheet = output();

  protected readonly id = `line-${++drawn}`;
  private readonly key = computed(() => lineKey(this.line()));
  protected readonly typing = typingPause(() => void this.allocation().ask(this.line()));

  protected readonly entry = computed(() => this.allocation().entries()[this.key()] ?? null);
  protected readonly shown = computed(() => (this.typing.entry() ?? { value: this.entry() }).value);
  protected readonly isActive = computed(
    () => this.allocation().active() === this.key() && !this.line().locked,
  );
  protected readonly error = computed(() =>
    this.typing.entry() ? null : this.allocation().errorOf(this.line()),
  );
  protected readonly fault = computed(() => this.allocation().faultOf(this.line()));
  protected readonly addable = computed(() => this.allocation().roomOf(this.line()) - (this.entry() ?? 0));
  /** The share in the unit that is not being typed. */
  protected readonly converted = computed(() => {
    const allocation = this.allocation();
    const share = allocation.shareOf(this.line());
    if (!share || allocation.base === 'pourcentage') return null;
    if (allocation.unit() !== allocation.base)
      return this.amountText.transform(share.amount, allocation.base);
    return this.showPercent() ? this.amountText.transform(share.percent, 'pourcentage') : null;
  });

  constructor() {
    beforeNext(() => this.typing.end());
    // An unreadable text goes with its fault, when the line is emptied from elsewhere.
    effect(() => {
      if (!this.fault()) untracked(() => this.typing.entry() || this.input().write(this.entry()));
    });
  }

  protected enter(): void {
    this.allocation().active.set(this.key());
    void this.allocation().ask(this.line());
  }

  protected type(typed: ReadAmount): void {
    const { value, fault } = cap(typed, null);
    this.typing.hold(typed);
    this.allocation().set(this.line(), value, fault ?? undefined);
  }

  protected chooseProfil(part: PositionDispositif): void {
    this.dialog.open(
      () => import('./profil-pilote-dialog.component').then(m => m.ProfilPiloteDialogComponent),
      part,
    );
  }

  protected change(to: 'empty' | 'rest'): void {
    if (to === 'rest') this.allocation().addRest(this.line());
    else this.allocation().set(this.line(), null);
    this.typing.end();
    // The button that was pressed goes away.
    this.field().nativeElement.focus();
  }
}
