/*
 * Checks which alert cards get the class for illustrated ones.
 */
import { TestBed } from '@angular/core/testing';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { AlertesSliderComponent } from './alertes-slider.component';

it('gives pictures made for a whole card their place', async () => {
  // The component builds a `ResizeObserver` after its first render. This one never calls back, so
  // `isScrolling` stays false.
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
  TestBed.configureTestingModule({ providers: [{ provide: APP_PROVIDER, useValue: {} }] });
  const fixture = TestBed.createComponent(AlertesSliderComponent);
  // The two names differ in case, and `includes` heeds case: only the first body marks its card.
  const bodies = ['<img src="/Communication_Image_7.png">', '<img src="/communication_image.png">'];
  const alertes = bodies.map(body => ({ title: 'Titre', body, codeMaquette: 'COMM' }));
  fixture.componentRef.setInput('alertes', alertes);
  await fixture.whenStable();
  const cards = (fixture.nativeElement as HTMLElement).querySelectorAll('li');
  expect(Array.from(cards, card => card.className)).toEqual(['card is-illustrated', 'card']);
});
