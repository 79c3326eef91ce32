import { finalize, type Observable, share } from 'rxjs';

/** The loads of a slice that are on their way: who asks for the same meanwhile waits for the same answer. */
export class Loads {
  private readonly underWay = new Map<string, Observable<unknown>>();

  /** `load` is called, and its request sent, only when nothing of this name is under way. */
  join(name: string, load: () => Observable<unknown>): Observable<unknown> {
    let answer = this.underWay.get(name);
    if (!answer) {
      answer = load().pipe(
        finalize(() => this.underWay.delete(name)),
        share(),
      );
      this.underWay.set(name, answer);
    }
    return answer;
  }
}
