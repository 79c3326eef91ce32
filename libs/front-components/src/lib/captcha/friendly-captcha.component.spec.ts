/*
 * Runs the captcha component with the key "local" on fake timers, so a puzzle is solved only when
 * the test lets the timers run.
 */
import { TestBed } from '@angular/core/testing';
import { FriendlyCaptchaComponent } from './friendly-captcha.component';

it('gives one new local solution after each reset, however often it is asked to start', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(FriendlyCaptchaComponent);
  fixture.componentRef.setInput('siteKey', 'local');
  const solutions: string[] = [];
  const captcha = fixture.componentInstance;
  captcha.resolved.subscribe(solution => solutions.push(solution));
  TestBed.tick();
  captcha.execute();
  vi.runAllTimers();
  captcha.reset();
  captcha.execute();
  vi.runAllTimers();
  expect(solutions).toEqual([expect.stringMatching(/^local-./), expect.stringMatching(/^local-./)]);
  expect(new Set(solutions).size).toBe(2);

  // This reset leaves puzzle 3 pending; destroying raises the counter to 4, so its timeout emits
  // nothing.
  captcha.reset();
  fixture.destroy();
  vi.runAllTimers();
  expect(solutions).toHaveLength(2);
  vi.useRealTimers();
});
