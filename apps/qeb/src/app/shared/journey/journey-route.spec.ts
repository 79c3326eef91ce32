/*
 * Drives one small journey through the real router and checks where each address or press leads,
 * what is remembered and what the saver is told. `start` enters the address with the entries
 * already in the facade, then hands back helpers that navigate or click and wait until the page is
 * stable. The screens call `Journey`, whose guards read the same facade signals that the tests
 * set, so changing `entries` between two presses changes the road. The mocks for the snack bar and
 * the confirmation's loader are shared by the whole file.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  Injectable,
  Injector,
  input,
  signal,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, withComponentInputBinding } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { State, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { Subject } from 'rxjs';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { OpenOrders } from '../../core/http/open-orders';
import { OperationRecorded } from '../../core/operation/operation-recorded.action';
import { withAnswer } from '../../core/store/answers';
import { DialogOpener } from '../dialog/dialog-opener';
import { JourneyConfirmationComponent } from './journey-confirmation.component';
import { ConsentComponent } from './consent.component';
import { Journey } from './journey';
import { journeyRoute } from './journey-route';
import { StepComponent } from './step.component';

@State({ name: 'AuthState', defaults: {} })
@Injectable()
class SignedInState {}

interface Entries {
  amount?: number;
  proof?: boolean;
}

/**
 * Provided in root, so that the tests, the screens and `Journey` hold one instance, and what a
 * test sets is what the guards read.
 */
@Injectable({ providedIn: 'root' })
class Facade {
  readonly entries = signal<Entries>({});
  readonly reason = signal<string | null>(null);
}

/**
 * Serves three steps of the table. A non-null `reason` blocks the step and is the text shown for
 * it.
 */
@Component({
  imports: [StepComponent],
  template: `
    <app-step question="Combien" [blocked]="facade.reason" (next)="journey.next()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class AskComponent {
  protected readonly facade = inject(Facade);
  protected readonly journey = inject(Journey);
}

/**
 * Its consent must be ticked before `next` is emitted; `finish` then makes "V-1" the record.
 */
@Component({
  imports: [ConsentComponent, StepComponent],
  template: `
    <app-step question="Exact" (next)="journey.finish('V-1')"><app-consent>Oui</app-consent></app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CheckComponent {
  protected readonly journey = inject(Journey);
}

@Component({
  imports: [JourneyConfirmationComponent],
  template: '<app-confirmation [reference]="record()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class EndComponent {
  /**
   * Filled by the router: the route resolves `record`, and `withComponentInputBinding` hands it to
   * the input of that name.
   */
  readonly record = input.required<string>();
}

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class AnswerComponent {}

const showSnackBar = vi.fn();
/**
 * A mock, so that a test can make one load fail. `Journey` calls it itself before it navigates to
 * the confirmation, which is where a single rejection lands.
 */
const loadEnd = vi.fn(async () => EndComponent);

const route = journeyRoute({
  path: 'form/:id',
  title: 'Verser',
  texts: [],
  facade: Facade,
  clear: facade => facade.entries.set({}),
  also: /^\/contract\//,
  ends: /\/done$/,
  steps: [
    { path: '', name: 'Montant', component: AskComponent, done: ({ entries }) => !!entries().amount },
    {
      path: 'proof',
      name: 'Preuve',
      component: AskComponent,
      // Strictly above 1000: with 50 or 1000 the proof is off the road, with 2000 it is on it. A
      // missing amount counts as 0.
      when: ({ entries }) => (entries().amount ?? 0) > 1000,
      done: ({ entries }) => !!entries().proof,
    },
    { path: 'chosen', detour: true, needs: () => '/dashboard', component: AskComponent },
    { path: 'check', name: 'Vérification', component: CheckComponent },
    { path: 'end', confirmation: true, loadComponent: () => loadEnd() },
  ],
});

/**
 * `entered` is set before the first navigation because the guards of that navigation already read
 * it; set later, each deep address would lead back to the first step.
 */
async function start(url = '/form/1', entered: Entries = {}) {
  // The mock outlives a test, and some tests count its calls.
  showSnackBar.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideTexts([SignedInState]),
      provideRouter([route, { path: '**', children: [] }], withComponentInputBinding()),
      {
        provide: APP_PROVIDER,
        useValue: { activeLng: 'fr-FR', clearHistory: vi.fn(), refreshIndividu: vi.fn(), showSnackBar },
      },
    ],
  });
  // The guard of the journey awaits this load, so it resolves at once and no text is fetched.
  vi.spyOn(TestBed.inject(GLOSSIM_PROVIDER)._i18n, 'loadNamespaces').mockResolvedValue(undefined);
  const { entries, reason } = TestBed.inject(Facade);
  entries.set(entered);
  const harness = await RouterTestingHarness.create(url);
  const settle = () => harness.fixture.whenStable();
  await settle();
  const page = harness.fixture.nativeElement as HTMLElement;
  return {
    entries,
    reason,
    text: () => page.textContent!,
    steps: () => Array.from(page.querySelectorAll('.steps li'), step => step.textContent!.trim()),
    url: () => TestBed.inject(Router).url,
    open: (address: string) => harness.navigateByUrl(address).then(settle),
    press: async (selector = '.btn-main') => {
      page.querySelector<HTMLElement>(selector)!.click();
      await settle();
    },
  };
}

describe('a journey', () => {
  // An unanswered step on the road wins over the one asked for: with 2000 and no proof, "check"
  // leads to "proof". With 50, "proof" is off the road and leads to the step before it, whose path
  // is empty, hence "/form/1". "end" has no record to show and leads to the start.
  it.each([
    ['check', {}, '/form/1'],
    ['check', { amount: 2000 }, '/form/1/proof'],
    ['check', { amount: 50 }, '/form/1/check'],
    ['proof', { amount: 50 }, '/form/1'],
    ['end', { amount: 50 }, '/form/1'],
  ])('leads from "%s" with %o to %s', async (path, entered, expected) => {
    expect((await start(`/form/1/${path}`, entered)).url()).toBe(expected);
  });

  // The road is computed from the entries at each press. With 50 it has two steps and goes from
  // "Montant" straight to "check"; back at the start, 2000 adds "proof", which makes three and
  // becomes the next one.
  it('counts and walks the steps that the choices lead through, and moves the focus to each question', async () => {
    const { entries, press, url, steps } = await start('/form/1', { amount: 50 });
    expect(steps()).toEqual(['Montant', 'Vérification']);
    await press();
    expect([url(), document.activeElement!.textContent]).toEqual(['/form/1/check', 'Exact']);
    await press('.previous');
    entries.set({ amount: 2000 });
    await press();
    expect([url(), steps().length]).toEqual(['/form/1/proof', 3]);
  });

  it('says why it does not go on', async () => {
    const { reason, press, url } = await start('/form/1', { amount: 50 });
    reason.set('Placez le reste');
    await press();
    expect([url(), document.activeElement!.textContent!.trim()]).toEqual(['/form/1', 'Placez le reste']);
  });

  // Two cases: a press while a dialog is open does not navigate, and two presses made before the
  // page settles navigate once.
  it('takes one press at a time', async () => {
    const { press, url } = await start('/form/1', { amount: 50 });
    const goTo = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
    const dialog = TestBed.inject(DialogOpener).open(TestBed.inject(Injector), () =>
      Promise.resolve(AnswerComponent),
    );
    await press();
    dialog.close();
    expect([url(), goTo.mock.calls.length]).toEqual(['/form/1', 0]);

    await Promise.all([press(), press()]);
    expect([url(), goTo.mock.calls.length]).toEqual(['/form/1/check', 1]);
  });

  // The redirect itself ends in an arrival, which must keep the message. The arrival after it,
  // here at "check", clears it.
  it('says once that a reload has started it anew', async () => {
    const { text, entries, press } = await start('/form/1/check');
    expect(text()).toContain('Votre saisie n’a pas été conservée');
    entries.set({ amount: 50 });
    await press();
    expect(text()).not.toContain('conservée');
  });

  // The amount is needed here: without it the unanswered first step would be the target, and
  // `needs` would not be asked.
  it('says so too where a reload ends on the home page', async () => {
    const { url } = await start('/form/1/chosen', { amount: 50 });
    expect(url()).toBe('/dashboard');
    expect(showSnackBar).toHaveBeenCalledExactlyOnceWith({ message: 'shared#journey.lost' });
  });

  // Two different signs of a loss: entries that were held when she left for the home page, and an
  // address of the sign-in as the page she comes from.
  it.each([
    ['the home page', '/form/1/check', { amount: 50 }, '/dashboard'],
    ['a sign-in', '/dashboard', {}, '/connexion'],
  ])('says so too to who comes back from %s', async (_, before, entered, between) => {
    const { open, text } = await start(before, entered);
    await open(between);
    await open('/form/1/check');
    expect(text()).toContain('Votre saisie n’a pas été conservée');
  });

  it.each(['/form/1/check', '/contract/7/check'])(
    'keeps her on %s, which has confirmed an order, until it is answered',
    async page => {
      const { open, url } = await start('/form/1/check', { amount: 50 });
      await open(page);
      // An order without an answer as yet: it stays open until the subject completes, and
      // meanwhile the guard refuses any step at or before the current one.
      const answer = new Subject();
      TestBed.inject(OpenOrders).follow(answer, TestBed.inject(DestroyRef)).subscribe();
      await open('/form/1');
      expect(url()).toBe(page);
      answer.complete();
      await open('/form/1');
      expect(url()).toBe('/form/1');
    },
  );

  // The recorded operation clears the mark of unsaved entries, but the next arrival works it out
  // anew. "/contract/7/check" is one more page of the journey and sets the mark again;
  // "/contract/7/done" matches `ends` and leaves it cleared.
  it.each([
    ['/contract/7/check', true],
    ['/contract/7/done', false],
  ])('that has gone on to %s and is left has lost entries: %s', async (address, isLost) => {
    const { open, text } = await start('/form/1/check', { amount: 50 });
    await open('/contract/7');
    TestBed.inject(Store).dispatch(new OperationRecorded());
    await open(address);
    await open('/dashboard');
    await open('/form/1/check');
    expect(text().includes('n’a pas été conservée')).toBe(isLost);
  });

  // Entries belong to one full address, so "/form/10" is another journey than "/form/1" although
  // it begins alike. "/contract/7" matches `also` and keeps them.
  it.each([
    ['/dashboard', {}],
    ['/form/2', {}],
    ['/form/10', {}],
    ['/contract/7', { amount: 50 }],
  ])('holds, after a move to %s, %o', async (address, kept) => {
    const { open, entries } = await start('/form/1/check', { amount: 50 });
    await open(address);
    expect(entries()).toEqual(kept);
  });

  // The first press is refused for want of consent and puts the focus on the checkbox; the second
  // sends "V-1".
  it('waits for the consent, shows its record, and can send nothing more', async () => {
    const { press, text, entries, open, url } = await start('/form/1/check', { amount: 50 });
    await press();
    expect(text()).toContain('Cochez cette case');
    expect(document.activeElement!.getAttribute('type')).toBe('checkbox');
    await press('input');
    await press();
    // The entries are cleared after the navigation to the confirmation has ended, which may be
    // later than `press` waits for.
    await vi.waitFor(() => expect(entries()).toEqual({}));
    expect(text()).toContain('V-1');
    await open('/form/1/check');
    expect(url()).toBe('/form/1');
    // Arriving on a step other than the confirmation dropped the record, so the confirmation has
    // nothing to show and does not open again.
    await open('/form/1/end');
    expect(url()).toBe('/form/1');
    // The browser's back button leads from the home page into steps that are over: nothing was lost there.
    await open('/dashboard');
    await open('/form/1/check');
    expect(text()).not.toContain('conservée');
    await open('/dashboard');
    await open('/form/1/chosen');
    expect(showSnackBar).not.toHaveBeenCalled();
  });

  it('leads home with the good news when the script of its confirmation is lost', async () => {
    // Rejects one load, the one `Journey` makes before it navigates. It then goes to the home page
    // instead, and the entries are cleared all the same.
    loadEnd.mockRejectedValueOnce(new TypeError('lost'));
    const { press, entries, url } = await start('/form/1/check', { amount: 50 });
    await press('input');
    await press();
    await vi.waitFor(() => expect(url()).toBe('/dashboard'));
    expect(showSnackBar).toHaveBeenCalledExactlyOnceWith({ message: 'ui.page.error.demande_acceptee' });
    expect(entries()).toEqual({});
  });

  // The list gives the order of the answers. The same amount, 2000, keeps the proof; 3000 drops
  // it, because "proof" comes after "amount".
  it('drops the later entries when an answer changes, and only then', () => {
    const held: Entries = { amount: 2000, proof: true };
    expect(withAnswer(held, ['amount', 'proof'], { amount: 2000 })).toEqual(held);
    expect(withAnswer(held, ['amount', 'proof'], { amount: 3000 })).toEqual({ amount: 3000 });
  });
});
