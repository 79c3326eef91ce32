import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { UploadProgress } from '../../../core/individu/individu.model';
import { useJourneyStyles } from '../../journey/journey-styles';
import { SharedModule } from '../../shared.module';

/** Which file is going up, and how far all of them are. */
@Component({
  selector: 'app-upload-progress',
  imports: [SharedModule],
  template: `
    <glossim ns="shared" [templateRef]="content" />
    <ng-template #content>
      @let now = progress();
      <p class="small">
        <span role="status">
          <trad
            [key]="'shared#ui.shared.proofs.' + (hasFigures() ? 'progress' : 'sending')"
            [interpolation]="{ currentFileIndex: now.currentFileIndex, FilesCount: now.filesCount }"
          />
        </span>
        @if (hasFigures() && now.progressPercentage !== undefined) {
          <span class="quiet num" aria-hidden="true">{{ now.progressPercentage }}&nbsp;%</span>
        }
      </p>
      <span
        class="meter"
        role="progressbar"
        [style.--v.%]="now.progressPercentage"
        [attr.aria-label]="'shared#ui.shared.proofs.sending' | translate"
        [attr.aria-valuenow]="now.progressPercentage"
      ></span>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      display: flex;
      justify-content: space-between;
      margin-bottom: var(--qeb-2);
    }
    .meter:not([aria-valuenow]) {
      overflow: hidden;
      &::before {
        width: 40%;
        animation: pass 1.5s ease-in-out infinite;
      }
    }
    @keyframes pass {
      from {
        transform: translateX(-100%);
      }
      to {
        transform: translateX(250%);
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadProgressComponent {
  readonly progress = input.required<UploadProgress>();
  readonly hasFigures = input(true);

  constructor() {
    useJourneyStyles();
  }
}
