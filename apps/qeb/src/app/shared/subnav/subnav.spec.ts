import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { type NavInformation, SubnavComponent } from './subnav.component';

const text = { key: 'ui.page.pagetitle.journal' };

async function render(navInfo: NavInformation, hideBackArrow = false) {
  const app = { navigate: vi.fn(), back: vi.fn() };
  TestBed.configureTestingModule({ providers: [provideTexts(), { provide: APP_PROVIDER, useValue: app }] });
  const fixture = TestBed.createComponent(SubnavComponent);
  fixture.componentRef.setInput('navInfo', navInfo);
  fixture.componentRef.setInput('hideBackArrow', hideBackArrow);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return { app, element, arrow: element.querySelector<HTMLElement>('[aria-label="Retour"]') };
}

describe('back bar', () => {
  it.each<[NavInformation, string]>([
    [{ text, backLink: '/profil' }, '/profil'],
    [{ text, backLink: 'help' }, '/help'],
    [{ text: { ...text, backLink: '/connexion' } }, '/connexion'],
  ])('leads from %j to %s', async (navInfo, address) => {
    const { app, arrow } = await render(navInfo);
    arrow!.click();
    expect(app.navigate).toHaveBeenCalledWith([address]);
  });

  it('leads to the page before without an address', async () => {
    const { app, arrow } = await render({ text, backLink: '' });
    arrow!.click();
    expect(app.back).toHaveBeenCalledOnce();
  });

  it('shows its title alone when the arrow is hidden', async () => {
    const { element, arrow } = await render({ text }, true);
    expect(arrow).toBeNull();
    expect(element.querySelector('h1')!.textContent).toBe('Historique');
  });
});
