import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import {
  type AbstractControl,
  NonNullableFormBuilder,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { isUnanswered } from '@zuv/services';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { FieldComponent } from '../../shared/forms/field.component';
import { submission } from '../../shared/forms/submission';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';
import { SharedModule } from '../../shared/shared.module';
import type { NewMessageData } from '../help.model';
import { HELP_PROVIDER } from '../help.provider';
import { transformText } from './reply';

/** Writes a new message, or a reply that quotes the one it answers. */
@Component({
  selector: 'app-new-message-modal',
  imports: [DialogModalComponent, FailureNoteComponent, FieldComponent, ReactiveFormsModule, SharedModule],
  templateUrl: './new-message-modal.component.html',
  styles: `
    form.stack {
      gap: var(--qeb-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewMessageModalComponent {
  private readonly help = inject(HELP_PROVIDER);
  private readonly codeText = inject(CodeTextPipe);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly ref = inject(DialogRef);
  protected readonly data = inject<NewMessageData>(DIALOG_DATA);
  protected readonly sending = submission();

  private readonly originalContent = transformText(this.data.email);
  /** A disabled control counts for nothing: a reply has no category. */
  protected readonly messageGroup = inject(NonNullableFormBuilder).group({
    category: [{ value: '', disabled: !!this.data.email }, Validators.required],
    s_category: [{ value: '', disabled: true }, Validators.required],
    area: [this.originalContent, (area: AbstractControl<string>) => this.checkUpdatedContent(area.value)],
  });

  private readonly categoryId = toSignal(this.messageGroup.controls.category.valueChanges);
  protected readonly category = computed(() =>
    this.data.categories?.find(({ categoryId }) => categoryId === Number(this.categoryId())),
  );
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!failure) return '';
    if (failure.status === 409) return 'help#mailbox.write.too-late';
    return isUnanswered(failure) ? 'help#mailbox.write.unanswered' : 'help#mailbox.write.failed';
  });

  constructor() {
    const { category, s_category } = this.messageGroup.controls;
    category.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(() => s_category.reset({ value: '', disabled: false }));
    // A reply is written above the quote.
    afterNextRender(() => this.host.querySelector('textarea')?.setSelectionRange(0, 0));
  }

  private checkUpdatedContent(text: string) {
    return ['', this.originalContent.trim()].includes(text.trim()) ? { required: true } : null;
  }

  protected send(): void {
    if (this.messageGroup.invalid) {
      this.messageGroup.markAllAsTouched();
      this.host.querySelector<HTMLElement>('form .ng-invalid')?.focus();
      return;
    }
    const { email } = this.data;
    const category = this.category();
    const subject = email?.subject ?? this.codeText.transform(category?.category, 'egain:smb#category.');
    const content = this.messageGroup.controls.area.value;
    this.sending.send(
      () =>
        this.help.sendNewMessage(
          subject,
          category?.categoryId ?? null,
          content,
          email?.boite ?? null,
          email?.activityid ?? null,
          true,
        ),
      () => this.ref.close(),
    );
  }
}
