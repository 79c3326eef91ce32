import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import type { Seuil } from '@zuv/models';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { dialogOpener } from '../../dialog/dialog-opener';
import { SharedModule } from '../../shared.module';
import type { SeuilDialogData, SeuilDialogResult } from './seuil.model';
import { SeuilPipe } from './seuil.pipes';

/** The threshold of a fund that is being sold, with the button that sets or changes it. Nothing without instruments. */
@Component({
  selector: 'app-seuil-fond',
  imports: [SeuilPipe, SharedModule],
  template: `
    @if (fond().instrumentsDeclenchement?.length) {
      <glossim ns="shared" [templateRef]="content" />
    }
    <ng-template #content>
      @if (seuil(); as seuil) {
        <p class="small">{{ seuil | seuil }}</p>
      }
      <button type="button" class="btn btn-text" (click)="openSeuil()">
        <trad [key]="seuil() ? 'shared#seuil.modifier' : 'shared#seuil.ajouter'" />
        <app-icon class="i-s" name="arrow_simple_next" />
      </button>
    </ng-template>
  `,
  styles:
    ':host { display: block; } .btn { margin-inline-start: -12px; padding-inline: 12px; text-align: start; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeuilFondComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();

  readonly fond = input.required<SeuilDialogData['fond']>();
  readonly typeDispositif = input.required<string>();
  readonly dateDelai = input<string | null>();
  /** The journey, as the analytics name it. */
  readonly chapter = input.required<string>();
  readonly seuil = model<Seuil | null | undefined>();

  protected openSeuil(): void {
    const data: SeuilDialogData = {
      fond: this.fond(),
      seuil: this.seuil(),
      typeDispositif: this.typeDispositif(),
      dateDelai: this.dateDelai(),
    };
    this.tag('consulter');
    this.dialog
      .open<SeuilDialogResult>(
        () => import('./seuil-dialog.component').then(m => m.SeuilDialogComponent),
        data,
      )
      .closed.subscribe(result => {
        if (result?.seuil) this.tag('appliquer');
        if (result?.seuil || result?.delete) this.seuil.set(result.seuil ?? null);
      });
  }

  private tag(name: string): void {
    this.app.tag.click({
      elem: this,
      name,
      chapter1: this.chapter(),
      chapter2: 'seuil_conditionnel',
      level2: '2',
      type: 'action',
    });
  }
}
