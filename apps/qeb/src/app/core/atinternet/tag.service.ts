import { Injectable } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { log } from '../utils/log';
import type { TagPageView, TagClick } from './tag.model';

/** What is used of the analytics library that the tag manager brings into the page. */
interface AnalyticsTag {
  page: { set(page: object): void };
  customVars: { set(vars: object): void };
  identifiedVisitor: { set(visitor: { id: string; category: string }): void; unset(): void };
  publisher: { send(event: { impression: object }): void };
  click: { send(click: object): void };
  clickListener: { send(click: object): void };
  dispatch(): void;
}

interface AnalyticsWindow {
  ATInternet?: { Tracker?: { Tag?: new () => AnalyticsTag } };
  tc_vars?: object;
  tC?: { privacyCenter?: { showPrivacyCenter?(): void } };
}

const LOOK_EVERY = 500;
const LOOKS = 120;

/** Talks to the tag manager. What is asked before its script is there is kept, and done in order. */
@Injectable({ providedIn: 'root' })
export class TagService {
  private readonly page = globalThis as AnalyticsWindow;
  private readonly enabled = new BehaviorSubject(false);
  private tag?: AnalyticsTag;
  /** Calls queued until the script is there; null when it will never come. */
  private kept: ((tag: AnalyticsTag) => void)[] | null = [];

  /** True once the script is usable. Completes without it when it will never come. */
  readonly isEnabled$: Observable<boolean> = this.enabled.asObservable();

  /** Call it once the script is on its way. It is given a minute: an ad blocker may have stopped it. */
  async awaitScript(): Promise<void> {
    for (let look = 0; look < LOOKS; look++) {
      const Tag = this.page.ATInternet?.Tracker?.Tag;
      if (Tag) {
        this.tag = new Tag();
        this.kept?.forEach(work => this.whenEnabled(work));
        this.kept = null;
        this.enabled.next(true);
        return;
      }
      await new Promise(resolve => setTimeout(resolve, LOOK_EVERY));
    }
    this.switchOff();
  }

  /** There is no tag manager: nothing is kept for it. */
  switchOff(): void {
    this.kept = null;
    this.enabled.complete();
  }

  pageSend(view: Partial<TagPageView>): void {
    this.page.tc_vars = view; // read by the tag manager's own rules
    const { customVars, ...page } = view;
    this.whenEnabled(tag => {
      tag.page.set(page);
      if (customVars) {
        tag.customVars.set(customVars);
      }
      tag.dispatch();
    });
  }

  /** Two empty texts forget the visitor. */
  identifiedVisitor(id: string, category: string): void {
    this.whenEnabled(tag =>
      id || category ? tag.identifiedVisitor.set({ id, category }) : tag.identifiedVisitor.unset(),
    );
  }

  publish(event: object): void {
    this.whenEnabled(tag => tag.publisher.send({ impression: event }));
  }

  /** A click that has just happened. */
  click(click: TagClick): void {
    this.whenEnabled(tag => tag.click.send(click));
  }

  /** Reports each click on the element. */
  clickListener(click: TagClick): void {
    this.whenEnabled(tag => tag.clickListener.send(click));
  }

  /** Opens the tag manager's window in which cookies are chosen. False when its script isn't there. */
  showPrivacyCenter(): boolean {
    const center = this.page.tC?.privacyCenter;
    center?.showPrivacyCenter?.();
    return !!center?.showPrivacyCenter;
  }

  private whenEnabled(work: (tag: AnalyticsTag) => void): void {
    if (!this.tag) {
      this.kept?.push(work);
      return;
    }
    try {
      work(this.tag);
    } catch (error) {
      // A blocker's stand-in for the library lacks most of it.
      log.warn(`Analytics refused a tag: ${error}`);
    }
  }
}
