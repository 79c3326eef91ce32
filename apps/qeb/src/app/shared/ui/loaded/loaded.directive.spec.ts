import { Component } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { LoadedDirective } from './loaded.directive';

@Component({
  imports: [LoadedDirective],
  template: `
    <p *appLoaded="names; let list; empty: 'Personne'">{{ list.join(' et ') }}</p>
  `,
})
class HostComponent {
  answers = new Subject<string[]>();
  readonly names = rxResource({ stream: () => (this.answers = new Subject<string[]>()) });
}

it('a block waits, fails, is tried again, and follows its data', async () => {
  TestBed.configureTestingModule({ providers: [provideTexts()] });
  const fixture = TestBed.createComponent(HostComponent);
  const host = fixture.componentInstance;
  const page = fixture.nativeElement as HTMLElement;
  const waits = () => vi.waitFor(() => expect(page.querySelector('.wait')).not.toBeNull());
  const shows = (text: string) => vi.waitFor(() => expect(page.textContent).toContain(text));

  await waits();
  host.answers.error(new Error('cut'));
  await shows('Réessayer');
  page.querySelector('button')!.click();
  await waits();
  host.answers.next([]);
  await shows('Personne');
  host.answers.next(['Camille']);
  await shows('Camille');
  host.answers.next(['Camille', 'Clara']);
  await shows('Camille et Clara');
});
