import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  output,
  ViewEncapsulation,
} from '@angular/core';
import type { WidgetInstanceOptions } from 'friendly-challenge';
import { type Captcha, type CaptchaEvents, localCaptcha } from './captcha';

/**
 * Proves that no robot is at work: the browser solves a puzzle while the saver fills the form around this element.
 * A solution serves one request; `reset` after it.
 */
@Component({
  selector: 'qeb-friendly-captcha',
  template: '',
  styleUrl: './friendly-captcha.component.css',
  // The service's widget draws itself.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendlyCaptchaComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  /** Public key of the captcha service; "local" needs no service. */
  readonly siteKey = input.required<string>();
  /** Two letters. */
  readonly language = input('fr');

  readonly resolved = output<string>();
  readonly ready = output();
  readonly started = output();
  readonly error = output<unknown>();

  private captcha?: Captcha;
  private isWanted = false;

  constructor() {
    effect(onCleanup => {
      const [siteKey, language] = [this.siteKey(), this.language()];
      let isCurrent = true;
      onCleanup(() => {
        isCurrent = false;
        this.captcha?.destroy();
        this.captcha = undefined;
      });
      const events: CaptchaEvents = {
        ready: () => this.ready.emit(),
        started: () => this.started.emit(),
        resolved: solution => this.resolved.emit(solution),
        error: failure => this.error.emit(failure),
      };
      if (siteKey === 'local') {
        this.captcha = localCaptcha(events);
      } else if (siteKey) {
        this.load(siteKey, language, events, () => isCurrent).catch(events.error);
      }
    });
  }

  /** Solves now; nothing happens when it is solving or solved. */
  execute(): void {
    this.isWanted = !this.captcha;
    this.captcha?.start();
  }

  /** Drops the solution and prepares a new puzzle. */
  reset(): void {
    this.captcha?.reset();
  }

  private async load(siteKey: string, language: string, events: CaptchaEvents, isCurrent: () => boolean) {
    const { localizations, WidgetInstance } = await import('friendly-challenge');
    if (!isCurrent()) return;
    const place = document.createElement('div');
    place.className = 'frc-captcha';
    this.host.nativeElement.append(place);
    const widget = new WidgetInstance(place, {
      sitekey: siteKey,
      // The widget's own French texts say "tu": ours replace them.
      language:
        language === 'fr'
          ? { ...localizations.fr, button_start: 'Commencer la vérification' }
          : (language as WidgetInstanceOptions['language']),
      // The solution travels in the request, not in the form.
      solutionFieldName: '-',
      skipStyleInjection: true,
      readyCallback: events.ready,
      startedCallback: events.started,
      doneCallback: events.resolved,
      errorCallback: events.error,
    });
    this.captcha = {
      start: () => void widget.start(),
      reset: () => widget.reset(),
      destroy: () => widget.destroy(),
    };
    if (this.isWanted) this.execute();
  }
}
