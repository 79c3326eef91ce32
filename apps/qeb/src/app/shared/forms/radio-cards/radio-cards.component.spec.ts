import { Location } from '@angular/common';
import { ApplicationRef, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { PickListComponent } from '../../pick-list/pick-list.component';
import { RadioCardsComponent } from './radio-cards.component';

const item = (code: string) => ({ code });

@Component({
  imports: [PickListComponent, RadioCardsComponent],
  template: `
    @for (set of sets(); track set) {
      <app-radio-cards
        [primaryItems]="main"
        [primaryMapping]="{ text: 'code' }"
        [secondaryItems]="others"
        [secondaryMapping]="{ text: 'code' }"
        (madeChoice)="made.push(set + $event.code)"
      />
    }
    <app-pick-list [title]="{ text: { key: 'Motif' } }" [list]="others" [mapping]="{ text: 'code' }" />
  `,
})
class PageComponent {
  readonly sets = signal([1]);
  readonly main = [item('Mariage'), item('Naissance')];
  readonly others = [
    'Court',
    'Acquisition de la résidence principale',
    'Quarante-deux caractères tout juste ici !!',
    'Agrandissement de la résidence principale avec travaux',
    'Anticonstitutionnellementanticonstitutionnellement',
  ].map(item);
  readonly made: string[] = [];
}

async function render() {
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      provideRouter([{ path: 'page', component: PageComponent }]),
      { provide: APP_PROVIDER, useValue: {} },
    ],
  });
  await TestBed.inject(Router).navigateByUrl('/page?id=1');
  const fixture = TestBed.createComponent(PageComponent);
  const stable = () => TestBed.inject(ApplicationRef).whenStable();
  await stable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    page: fixture.componentInstance,
    stable,
    location: TestBed.inject(Location),
    cards: () => Array.from(page.querySelectorAll<HTMLElement>('.c-miniCard')),
    texts: () => Array.from(page.querySelectorAll('.c-miniCard'), card => card.textContent.trim()),
    active: () => Array.from(page.querySelectorAll('.activeCard'), card => card.textContent.trim()),
    entries: () => Array.from(document.querySelectorAll<HTMLElement>('[role=dialog] li button')),
  };
}

describe('radio cards with a pick list', () => {
  it('takes a card as the choice', async () => {
    const { cards, stable, active, page } = await render();
    cards()[1]!.click();
    await stable();
    expect(active()).toEqual(['Naissance']);
    expect(page.made).toEqual(['1Naissance']);
  });

  it.each([
    [0, 'Votre choix : Court'],
    [2, 'Votre choix : Quarante-deux caractères tout juste ici !!'],
    [3, 'Votre choix : Agrandissement de la résidence principale...'],
    [4, 'Votre choix : Anticonstitutionnellementanticonstitutionn...'],
  ])('shows entry %i as "%s"', async (entry, label) => {
    const { cards, entries, stable, active, location } = await render();
    cards()[2]!.click();
    await stable();
    expect(location.path()).toBe('/page?id=1?choice');
    entries()[entry]!.click();
    await vi.waitFor(() => expect(entries()).toEqual([]));
    await stable();
    expect(active()).toEqual([label.replace('choix :', 'choix\u00a0:')]);
    expect(location.path()).toBe('/page?id=1');
  });

  it('closes the list, not the page, with the Back button', async () => {
    const { cards, entries, stable, page, location } = await render();
    cards()[2]!.click();
    await stable();
    location.back();
    await vi.waitFor(() => expect(entries()).toEqual([]));
    expect(location.path()).toBe('/page?id=1');
    expect(page.made).toEqual([]);
    cards()[2]!.click();
    await stable();
    expect(entries()).toHaveLength(5);
  });

  it('starts a later set without a choice', async () => {
    const { cards, entries, stable, page, active } = await render();
    cards()[2]!.click();
    await stable();
    entries()[0]!.click();
    await stable();
    page.sets.set([1, 2]);
    await stable();
    expect(active()).toHaveLength(1);
    expect(page.made).toEqual(['1Court']);
  });
});
