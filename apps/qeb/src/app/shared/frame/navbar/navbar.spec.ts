import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BehaviorSubject, of } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { NavbarComponent } from './navbar.component';

@Component({ template: '' })
class PageComponent {}

async function render(tcc = 'xiq') {
  const config$ = new BehaviorSubject<unknown>(undefined);
  const activationRente$ = new BehaviorSubject(true);
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      provideRouter(['dashboard', 'profil'].map(path => ({ path, component: PageComponent }))),
      { provide: APP_PROVIDER, useValue: { getHeadersnews: () => of(true) } },
      { provide: CONFIG_PROVIDER, useValue: { configTCC: tcc, getConfig: () => config$ } },
    ],
  });
  const fixture = TestBed.createComponent(NavbarComponent);
  const off$ = of(false);
  for (const [name, value] of Object.entries({
    isMono83$: off$,
    consultRoboAdvisor$: off$,
    applyRoboAdvisor$: off$,
    canDisplayActButton$: off$,
    activationRente$,
    activationSimulateur$: off$,
    activationDemandeTransfert$: off$,
  })) {
    fixture.componentRef.setInput(name, value);
  }
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const logos = () =>
    Array.from(element.querySelectorAll('img'), image => image.getAttribute('src')!.split('/').pop());
  const scrollTo = async (offset: number) => {
    Object.defineProperty(document, 'scrollingElement', { value: { scrollTop: offset }, configurable: true });
    window.dispatchEvent(new Event('scroll'));
    await fixture.whenStable();
    const marks = element.querySelector('.c-header')!.classList;
    return ['nav-fix', 'sc-up', 'sc-down'].filter(mark => marks.contains(mark)).join(' ');
  };
  return { fixture, element, config$, activationRente$, logos, scrollTo };
}

describe('header', () => {
  it.each([
    ['reading on from the top', [90, 91, 300], ['', 'nav-fix', 'nav-fix']],
    ['up and down again', [300, 200, 250], ['nav-fix', 'nav-fix sc-up', 'nav-fix sc-down']],
    ['two events at one offset', [300, 300], ['nav-fix', 'nav-fix sc-up']],
    [
      'back at the top the last offset counts',
      [300, 95, 0, 92],
      ['nav-fix', 'nav-fix sc-up', 'sc-up', 'nav-fix sc-up'],
    ],
    ['the same, further down', [300, 95, 0, 120], ['nav-fix', 'nav-fix sc-up', 'sc-up', 'nav-fix sc-down']],
  ])('marks how the page is scrolled: %s', async (_name, offsets, marks) => {
    const { scrollTo } = await render();
    const seen: string[] = [];
    for (const offset of offsets) seen.push(await scrollTo(offset));
    expect(seen).toEqual(marks);
  });

  it('leads past itself to the page', async () => {
    const { element } = await render();
    const page = document.body.appendChild(document.createElement('main'));
    element.querySelector<HTMLElement>('.skip')!.click();
    expect(document.activeElement).toBe(page);
    page.remove();
  });

  it('shows the logo once the configuration is there, with a third one while annuities are open', async () => {
    const { fixture, config$, activationRente$, logos } = await render('xiq');
    expect(logos()).toEqual([]);
    config$.next({ tcc: 'xiq', labelTc: 'Brimora' });
    await fixture.whenStable();
    expect(logos()).toEqual(['logo_xiq.png', 'logo_oqb.svg']);
    activationRente$.next(false);
    await fixture.whenStable();
    expect(logos()).toEqual(['logo_xiq.png']);
  });

  it.each([
    ['melvor', ['logo_melvor.svg']],
    ['jyx', ['logo_oqb.svg', 'logo_jyx.png']],
    ['tansoly', []],
  ])('shows the logos of %s', async (tcc, files) => {
    const { fixture, element, config$, logos } = await render(tcc);
    config$.next({ tcc, labelTc: 'Nom' });
    await fixture.whenStable();
    expect(logos()).toEqual(files);
    if (!files.length) expect(element.querySelector('.c-logo')!.textContent).toContain('Nom');
  });
});
