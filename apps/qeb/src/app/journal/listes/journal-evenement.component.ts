import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { Alerte, Operation } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TemplateService } from '../../core/utils/template.service';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { OperationNamePipe } from '../../shared/operation-detail/operation-name.pipe';
import { formatDate } from '../../shared/pipes/format-date';
import { BypassSanitizeHtmlPipe } from '../../shared/pipes/html.pipe';
import { SharedModule } from '../../shared/shared.module';
import { type EvenementRow, isAModifier } from '../journal.model';
import { documentOf, eventIcon, operationOf, programmeOf } from './event-row';
import { JournalListesOpDetailComponent } from './journal-listes-op-detail.component';

const TEXTS = 'journal#ui.page.journal.listop.';

/** One event: a sentence with at most one act, and under it what else it offers. */
@Component({
  selector: 'app-journal-evenement',
  imports: [BypassSanitizeHtmlPipe, JournalListesOpDetailComponent, NgTemplateOutlet, SharedModule],
  templateUrl: './journal-evenement.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JournalEvenementComponent {
  private readonly lang = inject(APP_PROVIDER).activeLng;
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly templates = inject(TemplateService);
  private readonly codeText = inject(CodeTextPipe);
  private readonly operationName = inject(OperationNamePipe);
  private readonly translate = inject(TranslatePipe);

  readonly event = input.required<EvenementRow>();
  /** A partner's campaign that waits for the saver's choice. */
  readonly campaign = input<Alerte>();
  /** Identifier of the operation whose dialog is being opened. */
  readonly opening = input<string | null>(null);

  /** The saver's only contract is one of article 83: he has no page of scheduled operations. */
  readonly individuMono83 = input(false);

  readonly press = output();
  readonly lettre = output<Operation>();
  readonly bo = output<Operation>();

  protected readonly icon = computed(() => eventIcon(this.event()));
  protected readonly isOpening = computed(
    () => !!this.opening() && this.opening() === operationOf(this.event()),
  );
  protected readonly isAModifier = computed(() => isAModifier(this.event()));

  protected readonly act = computed(() => {
    if (operationOf(this.event()) || (programmeOf(this.event()) && !this.individuMono83()))
      return { label: 'journal#ui.page.journal.voir_detail', icon: 'arrow_simple_next' };
    const document = documentOf(this.event());
    if (!document) return null;
    const any = this.translate.transform(`${TEXTS}button.document`);
    return { label: this.codeText.transform(document.code, `${TEXTS}button.`, any), icon: 'download' };
  });

  protected readonly text = computed(() => {
    const { codeProduit, data, dateEvt, creDate } = this.event();
    const pattern = this.lang === 'fr-FR' ? 'dd/MM/yyyy à HH:mm' : "dd/MM/yyyy 'at' hh:mm a";
    const told = (date: string) => formatDate(date, pattern, this.lang);
    return this.getText(codeProduit, { ...data, dateEvt: told(dateEvt), creDate: told(creDate) });
  });

  protected readonly campaignText = computed(() => {
    const campaign = this.campaign();
    return campaign && this.getText('campagne', { actionUrl: campaign.actionUrl });
  });

  /** HTML. An event without a text has the name of its operation, else its code. */
  private getText(code: string, values: Record<string, unknown>): string {
    const { namespace, key } = this.glossim.splitKey(TEXTS + code);
    const template = this.glossim.loadKey(namespace, key);
    const { detailEVT } = this.event();
    return template
      ? this.templates.compileHtml(template, values)
      : detailEVT
        ? this.operationName.transform(detailEVT)
        : code;
  }
}
