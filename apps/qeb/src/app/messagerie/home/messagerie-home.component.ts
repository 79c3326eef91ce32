import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { newestFirst, toMessageHeader } from '../../core/messagerie/messagerie.model';
import { MESSAGERIE_PROVIDER } from '../../core/messagerie/messagerie.provider';
import { EventSSODirective } from '../../shared/directives/event-sso.directive';
import { SharedModule } from '../../shared/shared.module';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { MessageComponent } from '../message/message.component';

/** The news and the latest received messages in one list. When one of the two fails, the other still shows. */
@Component({
  selector: 'app-messagerie-home',
  imports: [EventSSODirective, MessageComponent, NothingComponent, RouterLink, SharedModule],
  templateUrl: './messagerie-home.component.html',
  styleUrl: './messagerie-home.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessagerieHomeComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly messagerie = inject(MESSAGERIE_PROVIDER);

  protected readonly sources = [
    { failed: 'help#messagerie.news-failed', load: rxResource({ stream: () => this.messagerie.getNews() }) },
    {
      failed: 'help#messagerie.smb-failed',
      load: rxResource({
        stream: () => this.app.getHeaderssmb(1).pipe(map(({ list }) => list.map(toMessageHeader))),
      }),
    },
  ];

  protected readonly pending = toSignal(this.messagerie.headersPending());
  /** Both lists are waited for, or the rows of the first would move under the saver's finger. */
  protected readonly isWaiting = computed(() => this.sources.some(({ load }) => load.status() === 'loading'));
  protected readonly isComplete = computed(() => this.sources.every(({ load }) => load.hasValue()));
  protected readonly headers = computed(() =>
    newestFirst(this.sources.flatMap(({ load }) => (load.hasValue() ? load.value() : []))),
  );
}
