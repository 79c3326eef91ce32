import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { of, Subject, throwError } from 'rxjs';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { AppService } from '../../core/app/app.service';
import { AppState } from '../../core/app/app.state';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { SecurityService } from '../../core/security/security.service';
import { PasswordEntryComponent } from './password-entry.component';
import { VirtualKeyboardComponent } from './virtual-keyboard.component';

const MINUTES = 60_000;

/** Each drawing has an identifier, a picture and sounds of its own: D1, D2 … */
function setUp() {
  let drawn = 0;
  const security = {
    getVirtualKeyboard: vi.fn(() => of({ id: `D${++drawn}`, image: `data:${drawn}` })),
    getSounds: vi.fn((id: string) => of({ sounds: [...'0123456789'].map(key => `${id}-${key}`) })),
  };
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AppState]),
      { provide: AppService, useValue: {} },
      { provide: SecurityService, useValue: security },
      { provide: APP_PROVIDER, useValue: { showSnackBar: vi.fn() } },
      { provide: CONFIG_PROVIDER, useValue: { isVirtualKeyboardEnabled: () => of(true) } },
    ],
  });
  return security;
}

function passwordEntry() {
  const security = setUp();
  const reload = new Subject<void>();
  const fixture = TestBed.createComponent(PasswordEntryComponent);
  fixture.componentRef.setInput('reload', reload);
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  const { password, idKeyboard } = fixture.componentInstance;
  const find = (selector: string) => element.querySelector<HTMLElement>(selector)!;
  return {
    security,
    reload,
    find,
    typed: () => [password(), idKeyboard()],
    act: (action: () => void) => {
      action();
      fixture.detectChanges();
    },
  };
}

describe('keypad', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('drops the keys that were typed on the drawing before', () => {
    const { find, typed, act, reload } = passwordEntry();
    const type = () => [0, 9, 4].forEach(key => act(() => find(`#btn-${key}`).click()));
    type();
    expect(typed()).toEqual(['094', 'D1']);
    expect(find('input')).toHaveProperty('value', '•••');

    act(() => vi.advanceTimersByTime(10 * MINUTES));
    expect(typed()).toEqual(['', 'D2']);

    // The next ten minutes begin with the reload.
    act(() => vi.advanceTimersByTime(5 * MINUTES));
    act(() => reload.next());
    type();
    act(() => vi.advanceTimersByTime(9 * MINUTES));
    expect(typed()).toEqual(['094', 'D3']);
    act(() => vi.advanceTimersByTime(1 * MINUTES));
    expect(typed()).toEqual(['', 'D4']);

    // A device that has slept: its clock is on, its timers aren't.
    vi.setSystemTime(Date.now() + 60 * MINUTES);
    act(() => vi.advanceTimersByTime(1000));
    expect(typed()).toEqual(['', 'D5']);
  });

  it('says the digits of the drawing on show, while that is wanted', () => {
    const said: string[] = [];
    vi.stubGlobal(
      'Audio',
      class {
        ended = true;
        constructor(readonly src: string) {}
        play = () => Promise.resolve(said.push(this.src));
        pause = () => undefined;
      },
    );
    const { security, find, act, reload } = passwordEntry();
    const sound = () => act(() => find('[aria-pressed]').click());
    const focus = () => act(() => find('#btn-3').dispatchEvent(new Event('focus')));
    const isChosen = () => TestBed.inject(Store).selectSnapshot(AppState.checkSound);

    focus();
    sound();
    expect(isChosen()).toBe(true);
    focus();
    act(() => reload.next());
    focus();
    sound();
    expect(isChosen()).toBe(false);
    act(() => reload.next());
    focus();
    expect(said).toEqual(['D1-3', 'D2-3']);
    expect(security.getSounds).toHaveBeenCalledTimes(2);
    vi.unstubAllGlobals();
  });

  it('is reached by one press of Tab, and left by the next; arrows move in it', () => {
    const { find } = passwordEntry();
    const press = (key: string) =>
      document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    const way = ['ArrowLeft', 'ArrowRight', 'ArrowDown', 'ArrowDown', 'ArrowLeft', 'ArrowUp'];
    find('.keys [tabindex="0"]').focus();
    expect(
      way.map(key => {
        press(key);
        return document.activeElement!.id;
      }),
    ).toEqual(['btn-0', 'btn-1', 'btn-6', 'btn-6', 'btn-5', 'btn-0']);
    expect(find('.keys').querySelectorAll('[tabindex="0"]')).toHaveLength(1);
  });

  it('says that digits typed on another keyboard are not taken, until a key is pressed', () => {
    const { find, act, typed } = passwordEntry();
    const text = () => find('.field').textContent;
    act(() => find('input').dispatchEvent(new KeyboardEvent('keydown', { key: '7', bubbles: true })));
    expect(text()).toContain('utilisez les touches ci-dessous');
    act(() => find('#btn-3').click());
    expect(text()).not.toContain('touches');
    expect(typed()[0]).toBe('3');
  });

  it('names no key by a number, which would be taken for its digit', () => {
    const { find } = passwordEntry();
    expect(find('.keys').outerHTML).not.toMatch(/aria-label="[^"]*\d/);
  });

  it('offers another try when no drawing comes', () => {
    const { security, find, act, reload } = passwordEntry();
    security.getVirtualKeyboard.mockReturnValueOnce(throwError(() => new Error('offline')));
    act(() => reload.next());
    expect(find('#btn-0')).toBeNull();
    act(() => find('app-nothing button').click());
    expect(find('#btn-0')).not.toBeNull();
  });

  it('shows the drawing of another keypad as its clone, and asks for none', () => {
    const security = setUp();
    const fixture = TestBed.createComponent(VirtualKeyboardComponent);
    for (const [name, value] of Object.entries({ clone: true, image: 'data:x', uuid: 'X' })) {
      fixture.componentRef.setInput(name, value);
    }
    fixture.detectChanges();
    vi.advanceTimersByTime(10 * MINUTES);
    expect((fixture.nativeElement as HTMLElement).querySelector('.keys')!.outerHTML).toContain('data:x');
    expect(security.getVirtualKeyboard).not.toHaveBeenCalled();
  });
});
