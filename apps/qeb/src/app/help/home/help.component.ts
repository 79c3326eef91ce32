/*
 * Puts together the help's home from the saver's record, the knowledge base, the alerts and the
 * mailbox. The record decides which plans the answers are about; that choice selects the portal,
 * and the portal gives the popular questions. The contact block hangs on a flag held behind the
 * facade, which displayContact() raises when a question is opened or an adviser is asked for. An
 * edition with a FAQ of its own raises it at once.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  viewChild,
} from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { type ArticleReference, Categorie, Tcc } from '@zuv/models';
import { catchError, EMPTY, from, map, startWith, switchMap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { SharedModule } from '../../shared/shared.module';
import { SpinnerComponent } from '../../shared/ui/spinner/spinner.component';
import { articleOpener } from '../article/article-opener';
import { ContactComponent } from '../contact/contact.component';
import type { FilterTcc } from '../help.model';
import { HELP_PROVIDER } from '../help.provider';
import { messageWriter } from '../mailbox/message-writer';
import { FaqMessagerieTutorialsComponent } from './faq-messagerie-tutorials.component';
import { HelpSearchComponent } from './help-search.component';

/** The home of the help. Answers come first; the ways to reach an adviser show once the saver has looked for one. */
@Component({
  selector: 'app-help',
  imports: [
    AlertesSliderComponent,
    ContactComponent,
    FaqMessagerieTutorialsComponent,
    HelpSearchComponent,
    RouterLink,
    SharedModule,
    SpinnerComponent,
  ],
  templateUrl: './help.component.html',
  styles: '.reach { justify-self: start; margin-inline-start: calc(-1 * var(--qeb-3)); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpComponent {
  private readonly help = inject(HELP_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly injector = inject(Injector);
  /**
   * Read as an element, since it is only used to move the focus there.
   */
  private readonly contact = viewChild(ContactComponent, { read: ElementRef<HTMLElement> });

  protected readonly tcc = this.help.tcc;
  protected readonly isExternalFaq = this.tcc === Tcc.WUZ;
  /** Without this address, the edition with a FAQ of its own offers ours. */
  protected readonly outsideFaq = this.isExternalFaq ? environment.wuzFaq : null;
  protected readonly pages = ['deblocages', 'fiscalite', 'securite', 'reclamations', 'utiles'];

  /**
   * Starts with the record that the facade already holds, so the plans can be told before the
   * stream gives one.
   */
  protected readonly individu = toSignal(this.help.getIndividu().pipe(startWith(this.help.individu)));
  /**
   * A choice makes sense only for a saver with both kinds of plans. With one kind, filterTcc is
   * already right.
   */
  protected readonly displayFilter = computed(
    () => !!this.individu()?.estIndividuZUV && !!this.individu()?.estIndividuPER,
  );
  private readonly hasOnlyContracts = computed(
    () => !!this.individu()?.estIndividuPER && !this.individu()?.estIndividuZUV,
  );
  /**
   * The saver can change it, and it falls back to its default when hasOnlyContracts changes. A
   * record with contracts alone starts at ezq; one with both kinds, or with none, starts at zuv.
   */
  protected readonly filterTcc = linkedSignal<FilterTcc>(() => (this.hasOnlyContracts() ? 'ezq' : 'zuv'));

  /** Null in a language without answers. */
  protected readonly portal = rxResource({
    // Depends on the record and not on filterTcc, so that switching the filter doesn't load the
    // portal again.
    params: (): FilterTcc => (this.hasOnlyContracts() ? 'ezq' : 'zuv'),
    stream: ({ params }) => this.help.getPortailId(params),
  });
  protected readonly faq = rxResource({
    // hasValue() is asked first, so value() is read only when a portal has been answered. A failed
    // or null portal, or an outside FAQ, ends in undefined, and no popular questions are
    // requested.
    params: () => (!this.outsideFaq && this.portal.hasValue() && this.portal.value()) || undefined,
    stream: ({ params: portalId }) => this.help.loadPopularQuestions(portalId),
  });
  protected readonly displayTuto = toSignal(this.help.isTutoDisplayed());
  protected readonly isContactDisplayed = toSignal(this.help.isContactDisplayed());
  /**
   * Creating this field also sends the request for the count, as the facade dispatches it on the
   * call.
   */
  protected readonly countMessages = toSignal(this.help.getUnreadMessageCount());
  /**
   * requireSync throws if nothing is emitted during the subscription. It holds because the facade
   * answers with of(true); a delayed answer there would break this page.
   */
  protected readonly isSmbAffiche = toSignal(this.help.isSmbAffiche(), { requireSync: true });
  protected readonly isMailBoxEnabled = toSignal(this.help.isMailBoxEnabled(), { initialValue: true });
  protected readonly editiqueEnt = toSignal(
    this.help.getEntreperise().pipe(map(({ editiqueEntreprise }) => editiqueEntreprise)),
  );
  protected readonly middleAlertes = this.alertesOf(Categorie.CONTACT_ACCUEIL_MIDDLE);
  protected readonly bottomAlertes = this.alertesOf(Categorie.CONTACT_ACCUEIL_BOTTOM);

  /**
   * Given as a function, so that the filter can be read when an article is opened and not when the
   * page is built.
   */
  protected readonly articles = articleOpener(() => ({
    filterTcc: this.filterTcc(),
    displayFilter: this.displayFilter(),
  }));
  protected readonly writer = messageWriter();

  constructor() {
    // Both categories are asked for in one call; middleAlertes and bottomAlertes each select their
    // own.
    this.help.loadAlertes(null, [Categorie.CONTACT_ACCUEIL_BOTTOM, Categorie.CONTACT_ACCUEIL_MIDDLE]);
    // In this edition the saver need not open a question first to see how to reach an adviser.
    if (this.isExternalFaq) this.help.displayContact();
  }

  /** An alert reads its template at the moment it comes. */
  private alertesOf(categorie: Categorie) {
    // The namespace must be there before the first alert is let through. If it fails to load, or
    // the alerts do, the stream just ends and the list keeps its last value, empty at first.
    // Without the catch, reading the signal would throw.
    const templates = from(this.glossim._i18n.loadNamespaces('vuxo-core:m_alertes'));
    return toSignal(
      templates.pipe(
        switchMap(() => this.help.getAlertes(null, categorie)),
        catchError(() => EMPTY),
      ),
      { initialValue: [] },
    );
  }

  protected showQuestion(question: ArticleReference): void {
    // Opening an answer counts as having looked for one, so the ways to reach an adviser appear
    // behind it.
    this.help.displayContact();
    this.articles.open(question);
  }

  /** Asked for by the saver: he is led there. */
  protected showContact(): void {
    this.help.displayContact();
    // The block may not be rendered until the flag has reached the template, so the focus waits
    // for the next render. This runs in an event handler, outside any injection context, which is
    // why the injector is passed along.
    afterNextRender(() => this.contact()?.nativeElement.focus(), { injector: this.injector });
  }

  protected navigateToFaq(): void {
    // Our own FAQ page receives the current filter, so it can open on the same plans.
    if (this.outsideFaq) this.app.navigateExternal(this.outsideFaq);
    else this.app.navigate(['/help/faq'], { filterTcc: this.filterTcc() });
  }
}
