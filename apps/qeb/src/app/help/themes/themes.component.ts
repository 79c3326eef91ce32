import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { ThemeAide } from '@zuv/models';
import { map, of, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { SpinnerComponent } from '../../shared/ui/spinner/spinner.component';
import { articleOpener } from '../article/article-opener';
import { HELP_PROVIDER } from '../help.provider';
import { QuestionListComponent } from '../question-list.component';

const THEME_TITLE = 'help#help.faq.all';
const TOPICS_PAGE_SIZE = 10;

/** The subjects of the knowledge base, level by level, down to their articles. */
@Component({
  selector: 'app-themes',
  imports: [
    LoadedDirective,
    NothingComponent,
    QuestionListComponent,
    SharedModule,
    SpinnerComponent,
    SubnavComponent,
  ],
  templateUrl: './themes.component.html',
  styles: '.card { outline: 0; } .btn { justify-self: center; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThemesComponent {
  private readonly help = inject(HELP_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly injector = inject(Injector);
  private readonly list = viewChild<ElementRef<HTMLElement>>('list');

  /** From the address. Without it, the portal of the filter. */
  readonly portalId = input<string>();
  readonly filterTcc = input<string>();

  /** Null without a portal. */
  protected readonly portal = rxResource({
    params: () => ({ id: this.portalId(), filterTcc: this.filterTcc() }),
    stream: ({ params: { id, filterTcc } }) =>
      (id ? of(id) : this.help.getPortailId(filterTcc === 'ezq' ? 'ezq' : 'zuv')).pipe(
        switchMap(id => (id ? this.help.getTopTopics(id).pipe(map(tree => ({ id, tree }))) : of(null))),
      ),
  });
  private readonly loaded = computed(() => (this.portal.hasValue() ? this.portal.value() : null));

  /** The topics that the saver has entered, outermost first. */
  private readonly entered = signal<readonly ThemeAide[]>([]);
  private readonly current = computed(() => this.entered().at(-1));

  protected readonly navInformation = computed(() => {
    const name = this.current()?.topic.name;
    return { text: name ? { key: 'help#help.faq.topic', interpolation: { name } } : { key: THEME_TITLE } };
  });
  protected readonly topics = computed(() => this.current()?.topicTree ?? this.loaded()?.tree ?? []);
  protected readonly shown = linkedSignal({ source: this.topics, computation: () => TOPICS_PAGE_SIZE });

  /** A topic without others below it has articles. */
  protected readonly leaf = computed(() => (this.topics().length ? undefined : this.current()?.topic.id));
  protected readonly articles = rxResource({
    params: this.leaf,
    stream: ({ params: topicId }) => this.help.getArticlesByTopicId(topicId, this.loaded()?.id ?? ''),
  });

  /** Whatever the portal, an article shows the contact details of the employee savings. */
  protected readonly article = articleOpener(() => ({ filterTcc: 'zuv' }));

  protected enter(topic: ThemeAide): void {
    this.entered.update(entered => [...entered, topic]);
    this.keepFocus();
  }

  protected loadMore(): void {
    const place = this.shown();
    this.shown.set(place + TOPICS_PAGE_SIZE);
    afterNextRender(() => this.list()?.nativeElement.querySelectorAll('button')[place]?.focus(), {
      injector: this.injector,
    });
  }

  protected navigateBack(): void {
    if (this.current()) this.entered.update(entered => entered.slice(0, -1));
    else this.app.navigate(['/help']);
  }

  /** The button that was pressed is about to go. */
  private keepFocus(): void {
    this.list()?.nativeElement.focus({ preventScroll: true });
  }
}
