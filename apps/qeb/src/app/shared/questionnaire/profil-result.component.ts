import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { environment } from '../../../environments/environment';
import { correspondanceProfil, profilText } from '../../core/survey/survey.model';
import { TradComponent } from '../glossim/trad.component';

/** A risk profile: its picture, its name and what it means. Nothing for a code that the application doesn't know. */
@Component({
  selector: 'app-profil-result',
  imports: [TradComponent],
  template: `
    @if (look(); as look) {
      <span class="mark"><i class="i" [style.--icon]="look.icon"></i></span>
      <div>
        <p class="name"><trad [key]="look.title" /></p>
        <p class="quiet"><trad [key]="look.paragraph" /></p>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--qeb-4);
    }
    .name {
      margin-bottom: var(--qeb-1);
      font: var(--mat-sys-title-large);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilResultComponent {
  readonly code = input.required<string | null | undefined>();

  protected readonly look = computed(() => {
    const code = this.code() ?? '';
    const [title, paragraph] = [profilText(code, 'title'), profilText(code, 'paragraph')];
    const icon = `url(${environment.path.icon}${correspondanceProfil[code]})`;
    return title && paragraph ? { title, paragraph, icon } : null;
  });
}
