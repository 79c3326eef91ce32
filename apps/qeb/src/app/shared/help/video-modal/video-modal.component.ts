import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { BrightcoveVideoDirective } from '../../directives/brightcove-video.directive';

export interface VideoModalData {
  /** Key of the title. */
  glossimKey?: string;
  videoId: string;
}

/** Plays one tutorial. Open it with the panel class "mat-fullscreen-modal". */
@Component({
  selector: 'app-video-modal',
  imports: [BrightcoveVideoDirective, DialogModalComponent],
  template: `
    <zuv-dialog [config]="{ title: data.glossimKey }">
      <video appBrightcoveVideo playsinline [attr.data-video-id]="data.videoId"></video>
    </zuv-dialog>
  `,
  styles: `
    video {
      width: 100%;
      aspect-ratio: 16 / 9;
      border-radius: var(--qeb-radius-m);
      background: var(--qeb-ink);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VideoModalComponent {
  protected readonly data = inject<VideoModalData>(DIALOG_DATA);
}
