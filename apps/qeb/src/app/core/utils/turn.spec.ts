import { of } from 'rxjs';
import { inTurns, turn } from './turn';

beforeEach(() => vi.useFakeTimers());
afterEach(async () => {
  await vi.runAllTimersAsync();
  vi.useRealTimers();
});

const frame = () => vi.advanceTimersByTimeAsync(17);

it('gives each who waits a frame of his own, in the order of their coming', async () => {
  const served: string[] = [];
  for (const name of ['a', 'b', 'c']) void turn().then(() => served.push(name));
  const seen = [served.join('')];
  while (seen.length < 4) {
    await frame();
    seen.push(served.join(''));
  }
  expect(seen).toEqual(['', 'a', 'ab', 'abc']);
});

it('asks in one frame and answers in the following ones, but not for a page that is gone', async () => {
  const [ask, askTooLate, answer] = [vi.fn(() => of(1, 2)), vi.fn(() => of(3)), vi.fn()];
  inTurns(ask).subscribe(answer);
  inTurns(askTooLate).subscribe(answer).unsubscribe();
  await frame();
  expect(ask).toHaveBeenCalledOnce();
  expect(answer).not.toHaveBeenCalled();
  await vi.runAllTimersAsync();
  expect(answer.mock.calls).toEqual([[1], [2]]);
  expect(askTooLate).not.toHaveBeenCalled();
});
