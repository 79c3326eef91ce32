import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { PositionDispositif } from '@zuv/models';
import { NEVER, Subject } from 'rxjs';
import { provideTexts } from '../../../testing/texts';
import { FondPopinProvider } from '../../core/alerte/fond-popin.provider';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DialogOpener } from '../dialog/dialog-opener';
import { StepChecks } from '../journey/step-checks';
import { Allocation } from './allocation';
import { AllocationFormComponent } from './allocation-form.component';
import type { AllocationLine } from './allocation.model';

const line = (idDispositif: string, idFonds: string, more: Partial<AllocationLine> = {}): AllocationLine => ({
  idDispositif,
  label: idFonds,
  fond: { idFonds, libelleFonds: idFonds },
  ...more,
});
const FROZEN = {
  idFonds: 'ALERT',
  modeTraitementII: 'GEL_OST',
  dateDebutTrtII: '2000-01-01',
  dateFinTrtII: '2999-01-01',
};

@Component({
  imports: [AllocationFormComponent],
  template: '<app-allocation-form [allocation]="split" />',
})
class HostComponent {
  readonly total = signal(1000);
  readonly lines = signal([line('S1', 'F1'), line('S2', 'F1'), line('S2', 'F2')]);
  readonly split = new Allocation({ total: this.total, lines: this.lines });
}

async function render(lines?: AllocationLine[]) {
  const dialogs: Subject<unknown>[] = [];
  const open = () => ({ closed: dialogs[dialogs.push(new Subject()) - 1] ?? NEVER });
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      StepChecks,
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: DialogOpener, useValue: { open } },
      {
        provide: FondPopinProvider,
        useValue: { alerteOf: (id: string) => (id === 'ALERT' ? {} : undefined) },
      },
    ],
  });
  const fixture = TestBed.createComponent(HostComponent);
  const host = fixture.componentInstance;
  if (lines) host.lines.set(lines);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const inputs = () => [...page.querySelectorAll('input')];
  const send = async (i: number, event: string) => {
    inputs()[i]!.dispatchEvent(new Event(event));
    await fixture.whenStable();
  };
  return {
    fixture,
    host,
    page,
    dialogs,
    send,
    split: host.split,
    goOn: () => {
      const checks = TestBed.inject(StepChecks);
      return checks.pass() ? checks.agree() : Promise.resolve(false);
    },
    texts: () => inputs().map(({ value }) => value.replaceAll('\u00a0', ' ')),
    amounts: () => host.split.shares().map(({ amount }) => amount),
    type: (i: number, text: string) => {
      inputs()[i]!.value = text;
      return send(i, 'input');
    },
  };
}

describe('an allocation', () => {
  it('holds the capped entry at once, and shows it after a pause', async () => {
    const { split, type, texts, amounts } = await render();
    await type(0, '250');
    expect(split.blocker()).toBe('shared#allocation.placez');
    await type(1, '900');
    expect([amounts(), split.blocker()]).toEqual([[250, 750], null]);
    await type(2, '-5');
    await vi.waitFor(() => expect(texts().slice(1)).toEqual(['750,00', '0,00']), 10_000);
  });

  it('goes to percent and back without losing a cent, until a line is changed', async () => {
    const { split, amounts, type } = await render();
    await split.spread(() => 1);
    split.setUnit('pourcentage');
    expect([Object.values(split.entries()), amounts()]).toEqual([
      [33.34, 33.33, 33.33],
      [333.34, 333.33, 333.33],
    ]);
    await type(0, '10');
    split.setUnit('euros');
    expect([amounts(), split.rest()]).toEqual([[100, 333.3, 333.3], 233.4]);
  });

  it('proposes nothing that the page then refuses', async () => {
    const { split, amounts } = await render(['F1', 'F2', 'F3'].map(id => line('S1', id, { min: 50 })));
    await split.spread(({ fond }) => (fond?.idFonds === 'F2' ? 1 : 30));
    expect([amounts(), split.blocker()]).toEqual([[500, 500], null]);
  });

  it.each<[Partial<AllocationLine>, string, string]>([
    [{ min: 15 }, '8', 'Placez au moins 15,00\u00a0€'],
    [{ needsProfil: {} as PositionDispositif }, '8', 'Choisissez d’abord votre profil'],
    [{}, '8,001', 'Saisissez 8\u00a0001 ou 8,00.'],
  ])('stops at a line with %o that is given %s', async (more, text, sentence) => {
    const { split, page, host, type, send } = await render([line('S1', 'F1', more), line('S1', 'F2')]);
    await type(0, text);
    await send(0, 'blur');
    split.addRest(host.lines()[1]!);
    expect(page.querySelector('.error')!.textContent).toContain(sentence);
    expect(split.blocker()).toBe('shared#allocation.corrigez');
  });

  it('adds the rest up to the maximum of the line last entered', async () => {
    const { page, fixture, send, texts } = await render([line('S1', 'F1'), line('S1', 'F2', { max: 400 })]);
    await send(1, 'focus');
    page.querySelector<HTMLElement>('.line-acts .btn')!.click();
    await fixture.whenStable();
    expect(texts()).toEqual(['', '400,00']);
  });

  it('fills a lone line, locked or not, and starts anew for another total', async () => {
    const { host, amounts } = await render([line('S1', 'F1', { locked: true })]);
    expect(amounts()).toEqual([1000]);
    host.total.set(20);
    expect(amounts()).toEqual([20]);
  });

  it('asks about a fund once it takes an amount, and the saver goes on after a yes', async () => {
    const { dialogs, send, type, amounts, goOn } = await render([
      line('S1', 'ALERT', { fond: FROZEN }),
      line('S1', 'F2'),
    ]);
    const close = async (result: boolean) => {
      await send(0, 'focus');
      dialogs.at(-1)!.next(result);
      await new Promise(resolve => setTimeout(resolve));
    };
    await send(0, 'focus');
    await send(0, 'blur');
    expect([dialogs.length, await goOn()]).toEqual([0, true]);

    const typed = type(0, '50');
    expect(dialogs).toHaveLength(0);
    await typed;
    await vi.waitFor(() => expect(dialogs).toHaveLength(1), 10_000);
    // The recycling notice refused: the amount stays, and the focus given back opens nothing.
    await close(false);
    expect([dialogs.length, amounts()]).toEqual([1, [50]]);

    const refusing = goOn();
    await close(true);
    await close(false);
    expect([await refusing, dialogs.length, amounts()]).toEqual([false, 3, []]);

    // The field has the focus again: neither typing nor "Enter" gets round the refused alert.
    await type(0, '50');
    const agreeing = goOn();
    await close(true);
    expect([await agreeing, dialogs.length, amounts()]).toEqual([true, 4, [50]]);
  });

  it('keeps the amount of a locked line whose alert is refused', async () => {
    const alert = line('S1', 'ALERT', { locked: true });
    const { dialogs, amounts, goOn } = await render([alert]);
    const refusing = goOn();
    await vi.waitFor(() => expect(dialogs).toHaveLength(1));
    dialogs[0]!.next(false);
    expect([await refusing, amounts()]).toEqual([false, [1000]]);
  });
});
