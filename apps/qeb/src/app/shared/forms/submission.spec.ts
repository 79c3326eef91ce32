import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { toZuvError, type ZuvError } from '../../core/error-handler/zuv-error';
import { submission } from './submission';

function start() {
  const records = new Subject<ZuvError>();
  TestBed.configureTestingModule({
    providers: [{ provide: ERROR_PROVIDER, useValue: { getErrors: () => records, clearError: vi.fn() } }],
  });
  const sending = TestBed.runInInjectionContext(() => submission('REFUSED'));
  const answers = new Subject<string>();
  const request = vi.fn(() => answers);
  const done = vi.fn();
  const press = () => sending.send(request, done);
  press();
  return { sending, records, answers, request, done, press };
}

type Attempt = ReturnType<typeof start>;

describe('submission', () => {
  it('sends once, however often it is pressed', () => {
    const { sending, answers, request, done, press } = start();
    press();
    expect(sending.pending()).toBe(true);
    answers.next('ok');
    expect(request).toHaveBeenCalledOnce();
    expect(done.mock.calls).toEqual([['ok']]);
    expect(sending.pending()).toBe(false);
  });

  it.each<[string, (attempt: Attempt) => void, number | undefined]>([
    ['an error record', ({ records }) => records.next(toZuvError('REFUSED', { status: 412 })), 412],
    ['an error of its stream', ({ answers }) => answers.error({ status: 503 }), 503],
    ['an end without an answer', ({ answers }) => answers.complete(), undefined],
  ])('fails with %s', (_way, fail, status) => {
    const attempt = start();
    fail(attempt);
    expect(attempt.sending.failure()?.name).toBe('REFUSED');
    expect(attempt.sending.failure()?.status).toBe(status);
    expect(attempt.sending.pending()).toBe(false);
    expect(attempt.done).not.toHaveBeenCalled();
  });

  it('tells the success of a second attempt once, and forgets the first failure', () => {
    const { sending, records, answers, done, press } = start();
    records.next(toZuvError('REFUSED', null));
    press();
    expect(sending.failure()).toBeUndefined();
    answers.next('ok');
    expect(done).toHaveBeenCalledOnce();
  });
});
