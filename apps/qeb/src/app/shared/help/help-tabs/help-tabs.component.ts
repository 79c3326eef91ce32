import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { filter, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { QuestionsFrequentesProvider } from '../../../core/egain/questions-frequentes/questions-frequentes.provider';
import { TutorialHelpProvider } from '../../../core/tutorial-help/tutorial-help.provider';
import { playerScript } from '../../../core/utils/video';
import { BrightcoveVideoDirective } from '../../directives/brightcove-video.directive';
import { TagDirective } from '../../directives/tag.directive';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';
import { QuestionsFrequentesComponent } from '../../questions-frequentes/questions-frequentes.component';
import { SharedModule } from '../../shared.module';

type Tab = 'faq' | 'video' | 'fiches' | 'dossiers';

interface SubSection {
  /** Its content is built. */
  visible: boolean;
  expanded: boolean;
}

const CLOSED: Readonly<Record<Tab, SubSection>> = {
  faq: { visible: false, expanded: false },
  video: { visible: true, expanded: false },
  fiches: { visible: false, expanded: false },
  dossiers: { visible: false, expanded: false },
};

const SHEET_NAMES = 'customer-service#ui.page.customer-service.tuto.label_';

let drawn = 0;

/** What helps to begin a journey: a video, sheets, guides, questions. Nothing shows before the help is known. */
@Component({
  selector: 'app-help-tabs',
  imports: [
    BrightcoveVideoDirective,
    BypassSanitizeHtmlPipe,
    QuestionsFrequentesComponent,
    SharedModule,
    TagDirective,
  ],
  templateUrl: './help-tabs.component.html',
  styleUrl: './help-tabs.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpTabsComponent implements OnInit {
  private readonly help = inject(TutorialHelpProvider);
  private readonly questions = inject(QuestionsFrequentesProvider);
  private readonly app = inject(APP_PROVIDER);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly faqType = input('');
  /** Name of the help; journeys that give none have it under their topic of questions. */
  readonly resource = input('');
  readonly isDashboard = input(false);

  protected readonly configResource = toSignal(
    toObservable(computed(() => this.resource() || this.faqType())).pipe(
      filter(resource => !!resource),
      switchMap(resource => this.help.getConfigHelp(resource)),
    ),
  );
  private readonly hidden = toSignal(this.help.getDisplayHelpTabs());
  private readonly hasArticles = toSignal(
    toObservable(this.faqType).pipe(switchMap(type => this.help.hasArticlesForFaqType(type))),
  );

  protected readonly subSections = signal(CLOSED);
  protected readonly id = `help-tabs-${++drawn}`;

  protected readonly tabs = computed(() => {
    const [help, hidden] = [this.configResource(), this.hidden()];
    return [
      { value: 'faq', icon: 'question-circle', isOffered: this.hasArticles() },
      {
        value: 'video',
        icon: 'play_circle_regular',
        isOffered: help?.video && !hidden?.flagMasquerVideo && playerScript(),
      },
      {
        value: 'fiches',
        icon: 'file-alt',
        isOffered: help?.fiches.length && !hidden?.flagMasquerFichePratique,
      },
      { value: 'dossiers', icon: 'books', isOffered: help?.dossiers && !hidden?.flagMasquerDossier },
    ].filter(tab => tab.isOffered) as { value: Tab; icon: string }[];
  });

  protected readonly sheets = computed(() => {
    const query = `?subject=1&locale=${this.help.lng}&case=${encodeURIComponent(this.help.getIndividuCase())}`;
    return (this.configResource()?.fiches ?? []).map(file => {
      const name = file.replace(/\.\w+$/, '');
      const { namespace, key } = this.glossim.splitKey(SHEET_NAMES + name);
      return {
        name: this.glossim.loadKey(namespace, key) ?? name,
        address: `${this.help.baseUrl}/public/aide/content/${encodeURIComponent(file)}${query}`,
      };
    });
  });

  ngOnInit(): void {
    if (this.isDashboard()) this.open('faq');
    else if (this.faqType()) this.questions.loadArticlesPopulaires(this.faqType());
  }

  protected toggleChange(tab: Tab): void {
    this.open(tab);
    this.app.tag.click({
      elem: this.host.nativeElement,
      chapter1: 'pedagogie',
      chapter2: 'questions_frequentes',
      name: tab,
      type: 'action',
      level2: '6',
    });
  }

  private open(tab: Tab): void {
    this.subSections.set({ ...CLOSED, [tab]: { visible: true, expanded: true } });
  }

  protected isAnyOpen(): boolean {
    return this.tabs().some(({ value }) => this.subSections()[value].expanded);
  }

  /** One tab takes the Tab key, the arrows lead to the others. */
  protected step(event: Event, by: number): void {
    const tabs = Array.from((event.currentTarget as HTMLElement).parentElement!.children) as HTMLElement[];
    const next = (tabs.indexOf(event.currentTarget as HTMLElement) + by + tabs.length) % tabs.length;
    tabs[next]!.focus();
  }
}
