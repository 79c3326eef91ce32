export interface CaptchaEvents {
  ready(): void;
  started(): void;
  resolved(solution: string): void;
  error(failure: unknown): void;
}

export interface Captcha {
  start(): void;
  reset(): void;
  destroy(): void;
}

/** For the local back end, which takes any new text with this beginning: solves itself, and again after a reset. */
export function localCaptcha(events: CaptchaEvents): Captcha {
  let puzzle = 0;
  const solve = () => {
    const mine = ++puzzle;
    // Asynchronous, like the real widget: the caller of `reset` finishes first.
    setTimeout(() => {
      if (mine !== puzzle) return;
      events.ready();
      events.started();
      events.resolved(`local-${crypto.randomUUID()}`);
    });
  };
  solve();
  return { start: () => undefined, reset: solve, destroy: () => ++puzzle };
}
