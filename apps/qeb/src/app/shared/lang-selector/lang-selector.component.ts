import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  Injector,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import type { GlossimLanguage } from '@zuv/comp';
import { firstValueFrom } from 'rxjs';
import { PREFERENCES } from '../../core/device';
import { TranslatePipe } from '../glossim/translate.pipe';
import { IconComponent } from '../ui/icon/icon.component';
import { LangueSelectorProvider } from './langue-selector.provider';

const DEFAULT_LANGUAGE = 'fr-FR';

@Component({
  selector: 'app-lang-selector',
  imports: [IconComponent, TranslatePipe],
  template: `
    <select
      #list
      required
      [attr.aria-label]="'ui.component.aria_label.lang_selector' | translate"
      (change)="onSelect(list.value)"
    >
      @for (language of available(); track language.id) {
        <option [value]="language.id" [selected]="language.id === default()">{{ language.name }}</option>
      }
    </select>
    <app-icon name="arrow_simple_down" class="i-s" />
  `,
  styleUrl: './lang-selector.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LangSelectorComponent implements OnInit {
  private readonly preferences = inject(PREFERENCES);
  private readonly langues = inject(LangueSelectorProvider);
  private readonly injector = inject(Injector);
  private readonly list = viewChild.required<ElementRef<HTMLSelectElement>>('list');

  protected readonly available = signal<GlossimLanguage[]>([]);
  protected readonly default = signal('');

  async ngOnInit(): Promise<void> {
    const available = await firstValueFrom(this.langues.available());
    const stored = await this.preferences.get('langue');
    const language = available.find(({ id }) => id === stored)?.id ?? DEFAULT_LANGUAGE;
    await this.langues.setStorageLangue(language);
    this.default.set(language);
    this.available.set(available);
    if (this.langues.picked) {
      this.langues.picked = false;
      afterNextRender(() => this.list().nativeElement.focus(), { injector: this.injector });
    }
  }

  protected onSelect(lng: string): void {
    this.langues.picked = true;
    void this.langues.setStorageLangue(lng);
  }
}
