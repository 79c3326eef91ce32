import { TestBed } from '@angular/core/testing';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { provideTexts } from '../../../testing/texts';
import { PREFERENCES } from '../../core/device';
import { LangSelectorComponent } from './lang-selector.component';

let stored: Map<string, string>;

async function render(langue?: string) {
  stored = new Map(langue ? [['langue', langue]] : []);
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      {
        provide: PREFERENCES,
        useValue: {
          get: async (key: string) => stored.get(key) ?? null,
          set: async (key: string, value: string) => void stored.set(key, value),
        },
      },
    ],
  });
  const changeLanguage = vi.spyOn(TestBed.inject(GLOSSIM_PROVIDER), 'changeLanguage').mockResolvedValue();
  const fixture = TestBed.createComponent(LangSelectorComponent);
  const list = fixture.nativeElement.querySelector('select') as HTMLSelectElement;
  await vi.waitFor(() => expect(list.options).toHaveLength(2));
  return { list, changeLanguage };
}

describe('app-lang-selector', () => {
  it.each([
    [undefined, 'fr-FR'],
    ['en-GB', 'en-GB'],
    ['xx-XX', 'fr-FR'],
  ])('with %s stored, applies and shows %s', async (langue, lng) => {
    const { list, changeLanguage } = await render(langue);
    expect(list.value).toBe(lng);
    expect(stored.get('langue')).toBe(lng);
    expect(changeLanguage).toHaveBeenCalledWith(lng);
    expect(Array.from(list.options, option => option.text)).toEqual(['Français', 'English']);
  });

  it('keeps and applies what the saver picks', async () => {
    const { list, changeLanguage } = await render();
    list.value = 'en-GB';
    list.dispatchEvent(new Event('change'));
    await vi.waitFor(() => expect(changeLanguage).toHaveBeenLastCalledWith('en-GB'));
    expect(stored.get('langue')).toBe('en-GB');
  });
});
