import { TestBed } from '@angular/core/testing';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { SnackBarLoader } from './snack-bar.loader';

describe('snack bars', () => {
  const texts = new Map<string, string>();
  const glossim = {
    splitKey: (key: string) => ({ namespace: key.split('#')[0], key }),
    translateKey: (key: string) => texts.get(key) ?? key,
    _i18n: { loadNamespaces: async () => void texts.set('connexion#refused', 'Lien refusé') },
  };

  it('say their text once it is loaded, stay with a button to go, and go on demand', async () => {
    TestBed.configureTestingModule({ providers: [{ provide: GLOSSIM_PROVIDER, useValue: glossim }] });
    const loader = TestBed.inject(SnackBarLoader);
    const shown = () => document.querySelector('mat-snack-bar-container')?.textContent ?? '';

    loader.show({ message: 'connexion#sent' });
    loader.show({ message: 'connexion#refused' });
    await vi.waitFor(() => expect(shown()).toMatch(/Lien refusé\s*OK/));
    loader.show();
    await vi.waitFor(() => expect(shown()).toBe(''));
  });
});
