import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TutorialHelpProvider } from '../../core/tutorial-help/tutorial-help.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import type { VideoModalData } from '../../shared/help/video-modal/video-modal.component';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { visibleTutorials } from './visible-tutorials';

/** For each thing that savers do: a video, a sheet, a folder. */
@Component({
  selector: 'app-tutorials',
  imports: [LoadedDirective, SharedModule, SubnavComponent],
  templateUrl: './tutorials.component.html',
  styles: `
    .list .rows > li {
      flex-wrap: wrap;
      gap: var(--qeb-2);
      padding-block: var(--qeb-4);
    }
    .rows > li > h2:first-child {
      flex: 1 1 100%;
      font: var(--mat-sys-title-small);
      letter-spacing: 0;
    }
    .rows .btn trad {
      flex: none;
    }
    @media (min-width: 600px) {
      .rows > li > h2:first-child {
        flex-basis: 12rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TutorialsComponent {
  private readonly help = inject(TutorialHelpProvider);
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();

  /** After a reload, the record that tells it comes later than the page. */
  private readonly case = toSignal(this.app.getIndividu().pipe(map(() => this.help.getIndividuCase())));

  protected readonly navInformation = {
    text: { key: 'customer-service#ui.page.customer-service.tuto.page_title' },
    backLink: 'help',
  };
  protected readonly tutorials = rxResource({ stream: () => visibleTutorials(this.help) });

  protected sheetAddress(file: string): string {
    const query = new URLSearchParams({ subject: '1', locale: this.help.lng, case: this.case() ?? '' });
    return `${this.help.baseUrl}/public/aide/content/${encodeURIComponent(file)}?${query}`;
  }

  protected openVideoModal(videoId: string, glossimKey: string): void {
    const data: VideoModalData = { glossimKey, videoId };
    this.dialog.open(
      () => import('../../shared/help/video-modal/video-modal.component').then(m => m.VideoModalComponent),
      data,
      { panelClass: 'mat-fullscreen-modal' },
    );
  }
}
