/*
 * Renders the banner together with the accordion it loads on demand, and checks the texts a reader
 * would find. `render` prepares the services, one alert template and the inputs, then returns the
 * element and a reader of texts. The cases spread their changed fields over `ALERT`.
 */
import { TestBed } from '@angular/core/testing';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { Alerte } from '@zuv/models';
import { of } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { TraficInfoComponent } from './trafic-info.component';

/**
 * No template is added for the code `none`, so the alert falls back on its own body. `data` is
 * JSON in a string, and its `jour` fills the placeholder: "Le 14 mars ici".
 */
const ALERT: Alerte = {
  code: 'A1',
  codeMaquetteAlerte: 'none',
  categorie: 'ACCUEIL_ALERTE',
  contexte: null,
  type: 'WARNING',
  title: 'Titre',
  body: '<div>Le {{jour}} <a href="{{actionUrl}}">ici</a></div>',
  data: '{"jour":"14 mars"}',
  actionUrl: '/profil',
  idEvenement: null,
};

/**
 * `phone` is what the platform check answers; it decides whether dangers get their block.
 */
async function render(inputs: Record<string, unknown>, phone = false) {
  await TestBed.configureTestingModule({
    imports: [TraficInfoComponent],
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { isPlatformSmartphone: () => of(phone) } },
      { provide: CONFIG_PROVIDER, useValue: { idTc: '0-XIQ1' } },
    ],
  }).compileComponents();
  // Found by the code `RIB` inside the key. The marked paragraph becomes the alert's title and the
  // remainder its body.
  TestBed.inject(GLOSSIM_PROVIDER).addResource(
    'vuxo-core:m_alertes',
    'alertes.RIB.content',
    '<div><p class="c-card--title">Votre RIB {{jour}}</p>À changer</div>',
  );
  const fixture = TestBed.createComponent(TraficInfoComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  // Also waits for the accordion's import, which the component reports to Angular as pending.
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // Queries anew at each call, so it can be repeated after a click.
  const texts = (selector: string) =>
    Array.from(element.querySelectorAll(selector), found => found.textContent!.trim());
  return { element, texts };
}

describe('banner', () => {
  it.each([
    ['its own body without a template', {}, 'Titre', 'Le 14 mars ici'],
    ['its template', { codeMaquetteAlerte: 'RIB' }, 'Votre RIB 14 mars', 'À changer'],
    ['no values when its data is broken', { data: '{jour' }, 'Titre', 'Le  ici'],
    ['no values when it has none', { data: '' }, 'Titre', 'Le  ici'],
  ])('shows an alert from %s', async (_name, fields, title, body) => {
    const { element, texts } = await render({ alerte: { ...ALERT, ...fields } });
    element.querySelector('summary')!.click();
    // Tried again until it holds, since the body may be drawn some time after the click.
    await vi.waitFor(() => expect([texts('summary b'), texts('.body')]).toEqual([[title], [body]]));
  });

  it('groups a list by kind, counts it, and sets dangers apart', async () => {
    // A null type counts as "info", which makes two of that kind. "autre" is neither in the
    // default filter nor a danger, so it is not shown.
    const alerte = ['WARNING', null, 'INFO', 'DANGER', 'AUTRE'].map(type => ({ ...ALERT, type }));
    const { element, texts } = await render({ alerte });
    // The kinds keep the order of their first alert, with the dangers last. A lone alert shows its
    // own title, the two of kind "info" the name of their kind.
    expect(texts('app-alerte-accordion summary b')).toEqual(['Titre', 'À savoir', 'Titre']);
    expect(texts('.count')).toEqual(['2']);
    const names = Array.from(element.querySelectorAll('details'), group => group.getAttribute('name'));
    // The first two groups belong to one accordion and close each other. The dangers' block allows
    // several open groups, so it sets no name.
    expect(names[0]).toBe(names[1]);
    expect(names[2]).toBeNull();
  });

  it('leaves the dangers out on a phone', async () => {
    const { texts } = await render({ alerte: [ALERT, { ...ALERT, type: 'DANGER' }] }, true);
    // On a computer the same list would give two blocks.
    expect(texts('app-alerte-accordion')).toHaveLength(1);
  });

  it('runs nothing that an alert brings along', async () => {
    const { element } = await render({
      alerte: [{ ...ALERT, body: '<div><img src="x" onerror="x()"></div>' }],
    });
    // The picture itself stays; only its handler is gone.
    expect(element.querySelector('img')!.getAttributeNames()).toEqual(['src']);
  });

  it('shows service information, also from keys', async () => {
    const { element, texts } = await render({
      traficInfo: { title: 'ui.component.trafic_info.app_update.title', body: '<p>Corps</p>', key: true },
    });
    expect(texts('summary b')).toEqual(['Une nouvelle version de l’application est disponible']);
    expect(element.querySelector('.border-top-0')).not.toBeNull();
  });
});
