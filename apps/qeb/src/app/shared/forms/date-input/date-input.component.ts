import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, FormGroupDirective, ReactiveFormsModule, Validators } from '@angular/forms';
import { SharedModule } from '../../shared.module';

export interface DateParts {
  jour: number;
  mois: number;
  annee: number;
}

const part = (min: number, max = Infinity) =>
  new FormControl<number | string | null>('', [
    Validators.required,
    Validators.pattern(/^\s*\d+\s*$/),
    Validators.min(min),
    Validators.max(max),
  ]);

let drawn = 0;

/** A date in three fields, quick to type when it is long ago. Whether the month has that day is for the form to judge. */
@Component({
  selector: 'app-date-input',
  imports: [ReactiveFormsModule, SharedModule],
  template: `
    <fieldset
      class="field"
      [formGroup]="dateForm"
      [class.is-error]="isWrong()"
      [attr.aria-describedby]="isWrong() ? errorId : null"
    >
      <legend class="label"><trad [key]="label()" /></legend>
      <div class="parts">
        @for (part of parts; track part.name) {
          <label>
            <span class="small quiet"><trad [key]="part.label" /></span>
            <span class="box">
              <!-- Of type "number", an empty one would be read out as 0. -->
              <input
                inputmode="numeric"
                [formControlName]="part.name"
                [attr.aria-invalid]="isWrong() && dateForm.controls[part.name].invalid"
              />
            </span>
          </label>
        }
      </div>
      @if (isWrong()) {
        <p class="error" [id]="errorId">
          <app-icon class="i-s" name="alert" />
          <trad key="ui.component.date_input.error" />
        </p>
      }
    </fieldset>
  `,
  styles: `
    fieldset {
      min-width: 0;
      margin: 0;
      padding: 0;
      border: 0;
    }
    legend {
      padding: 0;
    }
    .parts {
      display: grid;
      grid-template-columns: minmax(0, 80px) minmax(0, 80px) minmax(0, 112px);
      gap: 12px;
    }
    label .small {
      display: block;
      margin-bottom: 4px;
    }
    .box {
      padding-inline-end: 16px;
    }
  `,
  host: { '(focusout)': 'check($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DateInputComponent implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  /** Key of the text above the fields. */
  readonly label = input.required<string>();
  /** "2026-03-14": what the fields start with. */
  readonly date = input('');
  /** Null while a part is missing or out of its bounds. */
  readonly dateChange = output<DateParts | null>();

  readonly dateForm = new FormGroup({ jour: part(1, 31), mois: part(1, 12), annee: part(1900) });

  protected readonly parts = [
    { name: 'jour', label: 'ui.component.date_input.jour' },
    { name: 'mois', label: 'ui.component.date_input.mois' },
    { name: 'annee', label: 'ui.component.date_input.annee' },
  ] as const;
  protected readonly isWrong = signal(false);
  protected readonly errorId = `date-input-error-${++drawn}`;

  constructor() {
    this.dateForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(({ jour, mois, annee }) => {
      if (this.dateForm.valid) this.isWrong.set(false);
      this.dateChange.emit(
        this.dateForm.valid ? { jour: Number(jour), mois: Number(mois), annee: Number(annee) } : null,
      );
    });
    // sending the form around it shows what is missing here too
    inject(FormGroupDirective, { optional: true })
      ?.ngSubmit.pipe(takeUntilDestroyed())
      .subscribe(() => this.isWrong.set(this.dateForm.invalid));
  }

  ngOnInit(): void {
    const [annee, mois, jour] = this.date().split('-').map(Number);
    if (annee && mois && jour) this.dateForm.setValue({ jour, mois, annee }, { emitEvent: false });
  }

  /** Not before the saver has left all three. */
  protected check({ relatedTarget }: FocusEvent): void {
    if (!this.host.nativeElement.contains(relatedTarget as Node | null))
      this.isWrong.set(this.dateForm.invalid);
  }
}
