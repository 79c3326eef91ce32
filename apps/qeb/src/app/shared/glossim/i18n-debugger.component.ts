import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { dialogOpener } from '../dialog/dialog-opener';
import { IconComponent } from '../ui/icon/icon.component';
import { GlossimDebug } from './glossim-debug';
import { Proofreading } from './proofreading';

/** Frames every text of the page and tells its key on a right click; for advisers, and where texts are proofread. */
@Component({
  selector: 'I18nDebug',
  imports: [IconComponent],
  template: `
    @if (proofreading.isOffered()) {
      <button id="i18nDebug" type="button" title="i18n debug" (click)="toggleI18nDebug()">
        <app-icon name="bug" />
      </button>
    }
  `,
  styles: `
    button {
      position: fixed;
      inset: auto auto var(--qeb-3) var(--qeb-3);
      z-index: 1;
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border: 1px solid var(--qeb-line);
      border-radius: var(--qeb-radius-m);
      background: var(--qeb-surface);
      color: var(--qeb-ink-2);
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class I18nDebuggerComponent {
  protected readonly proofreading = inject(Proofreading);

  constructor() {
    const dialog = dialogOpener();
    inject(GlossimDebug)
      .asked.pipe(takeUntilDestroyed())
      .subscribe(payload =>
        dialog.open(() => import('./modal-glossim.component').then(m => m.ModalGlossimComponent), {
          title: 'ui.component.glossim.title',
          closable: true,
          payload,
        }),
      );
  }

  protected toggleI18nDebug(): void {
    this.proofreading.toggle();
  }
}
