import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { GlossimSetAvailableLanguageAction, type GlossimLanguage } from '@zuv/comp';
import type { Configuration } from '@zuv/models';
import { AppModule } from '../../app.module';
import { ConfigSuccess } from '../../core/config/config.action';
import { ConnexionHeaderComponent } from './connexion-header.component';

const LANGUAGES = [
  { id: 'fr-FR', name: 'Français' },
  { id: 'en-GB', name: 'English' },
] as GlossimLanguage[];

it.each([
  ['melvor', 2, ['logo_melvor.svg'], false],
  ['jyx', 2, ['logo_oqb.svg', 'logo_jyx.svg'], true],
  ['xiq', 2, ['logo_xiq.svg'], true],
  ['xiq', 1, ['logo_xiq.svg'], false],
  ['wuz', 2, ['logo_wuz.svg'], false],
])('edition %s with %i languages: %j, a choice: %s', async (tcc, languages, logos, isOffered) => {
  TestBed.configureTestingModule({ imports: [AppModule], providers: [provideHttpClientTesting()] });
  const header = TestBed.createComponent(ConnexionHeaderComponent);
  const element = header.nativeElement as HTMLElement;
  await header.whenStable();
  expect(element.children).toHaveLength(0);

  const config = { tcc, labelTc: 'Brimora' } as Configuration;
  TestBed.inject(Store).dispatch([
    new GlossimSetAvailableLanguageAction(LANGUAGES.slice(0, languages)),
    new ConfigSuccess({ config }),
  ]);
  await header.whenStable();
  const images = Array.from(element.querySelectorAll('img'));
  expect(images.map(({ src }) => src.split('/').at(-1))).toEqual(logos);
  expect(images.at(-1)!.alt).toBe('Logo Brimora');
  expect(!!element.querySelector('app-lang-selector')).toBe(isOffered);
});
