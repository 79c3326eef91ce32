import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  input,
  linkedSignal,
  model,
  type OnInit,
  output,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, type Subscription } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { Keypads } from '../../core/security/keypads';
import { IconComponent } from '../ui/icon/icon.component';
import { TradComponent } from '../glossim/trad.component';
import { TranslatePipe } from '../glossim/translate.pipe';
import { NothingComponent } from '../ui/nothing/nothing.component';

const REFRESH = 600_000;
/** The keys stand in two lines of five. */
const MOVES: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -5, ArrowDown: 5 };

let created = 0;

/**
 * Ten keys whose digits only the back end knows: it draws them in a new order each time. `keyPad` tells which key
 * was pressed, from 0 to 9. Whoever sends the presses sends the identifier of their drawing with them, and drops
 * them when `uuidChange` brings another. What stands inside the element shows beside the sound option.
 */
@Component({
  selector: 'app-virtual-keyboard',
  imports: [IconComponent, NothingComponent, TradComponent, TranslatePipe],
  templateUrl: './virtual-keyboard.component.html',
  styleUrl: './virtual-keyboard.component.scss',
  host: {
    '[style.--qeb-virtual-keyboard-color]': '"#" + (color() ?? "000000")',
    '[class.plain]': '!color()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VirtualKeyboardComponent implements OnInit {
  private readonly keypads = inject(Keypads);
  private readonly app = inject(APP_PROVIDER);
  private readonly destroyed = inject(DestroyRef);

  /** A hidden keypad shows nothing, but keeps its drawing fresh. */
  readonly display = input(true);
  /** Of the digits: six hexadecimal digits. Without it they are white, on black keys. */
  readonly color = input<string>();
  /** Shows the drawing of another keypad, which the host hands over. */
  readonly clone = input(false);
  /** Each signal asks for a new drawing. */
  readonly reload = input<Observable<unknown>>();
  readonly image = model<string>();
  readonly uuid = model<string>();
  /** The digits are spoken. Who has chosen it once finds it chosen on the next keypad. */
  readonly access = model(this.keypads.areSpoken);

  readonly keyPad = output<number>();

  protected readonly keyboardId = `keyboard-${created++}`;
  /** Keys are named by letters: a number would be taken for the digit. */
  protected readonly keys = [...'ABCDEFGHIJ'];
  /** Tab leads to this key, and on past the others. On a new drawing it is the first one again. */
  protected readonly reached = linkedSignal({ source: this.uuid, computation: () => 0 });
  private readonly isWaiting = linkedSignal(() => !this.clone());
  protected readonly hasFailed = signal(false);
  protected readonly virtualKeyboardImage = computed(() => (this.isWaiting() ? undefined : this.image()));

  private askedAt = 0;
  private intervalReload?: ReturnType<typeof setInterval>;
  private listSound: string[] = [];
  private soundsRequest?: Subscription;
  private voice?: HTMLAudioElement;

  constructor() {
    effect(() => {
      // The sounds of another drawing would say wrong digits.
      this.uuid();
      this.access();
      untracked(() => this.getSoundsList());
    });
    this.destroyed.onDestroy(() => {
      clearInterval(this.intervalReload);
      this.soundsRequest?.unsubscribe();
      this.voice?.pause();
    });
  }

  ngOnInit(): void {
    if (!this.clone()) this.reloadVirtualKeyboard();
    this.reload()
      ?.pipe(takeUntilDestroyed(this.destroyed))
      .subscribe(() => this.reloadVirtualKeyboard());
  }

  initVirtualKeyboard(): void {
    this.askedAt = Date.now();
    this.keypads
      .draw(this.color())
      .pipe(takeUntilDestroyed(this.destroyed))
      .subscribe({
        next: ({ image, id }) => {
          this.isWaiting.set(false);
          this.image.set(image);
          this.uuid.set(id);
        },
        error: () => this.hasFailed.set(true),
      });
  }

  reloadVirtualKeyboard(): void {
    this.isWaiting.set(true);
    this.hasFailed.set(false);
    clearInterval(this.intervalReload);
    this.initVirtualKeyboard();
    // By the clock: the timers of a device that sleeps stand still, while its keypad grows old.
    this.intervalReload = setInterval(() => {
      if (Math.abs(Date.now() - this.askedAt) >= REFRESH) this.initVirtualKeyboard();
    }, 1000);
  }

  getSoundsList(): void {
    const isOn = this.access();
    const id = this.uuid();
    this.keypads.setSpoken(isOn);
    this.soundsRequest?.unsubscribe();
    this.listSound = [];
    if (isOn && id) {
      this.soundsRequest = this.keypads.sounds(id).subscribe({
        next: sounds => (this.listSound = sounds),
        error: () => this.app.showSnackBar({ message: 'ui.component.virtual_keyboard.no_sound' }),
      });
    }
  }

  protected move(event: KeyboardEvent): void {
    const keys = (event.currentTarget as HTMLElement).parentElement!.children;
    const next = keys[this.reached() + (MOVES[event.key] ?? NaN)] as HTMLElement | undefined;
    if (!next) return;
    event.preventDefault();
    next.focus();
  }

  protected pick(key: number): void {
    this.keyPad.emit(key);
    this.say(key);
  }

  /** A press also gives the focus: what is being said already is not said again. */
  protected say(key: number): void {
    const sound = this.listSound[key];
    if (!sound || (this.voice?.src === sound && !this.voice.ended)) return;
    this.voice?.pause();
    this.voice = new Audio(sound);
    this.voice.play().catch(() => undefined);
  }
}
