/*
 * These actions carry requests to the knowledge base and their answers back. A request class holds
 * what its call needs; a success class holds the answer for listeners. NGXS matches actions to
 * handlers by the static `type`, so each text must stay unique.
 */
import type { ArticleReference, Page } from '@zuv/models';

export class KbSearchRequest {
  static readonly type = '[Egain] Search request';
  constructor(
    readonly query: string,
    readonly portalId: string,
    readonly page: number,
    readonly pageSize: number,
  ) {}
}

export class KbSearchSuccess {
  static readonly type = '[Egain] Search success';
  constructor(readonly payload: Page<ArticleReference>) {}
}

/** Forgets the results, and drops a search that is under way. */
export class KbSearchReset {
  static readonly type = '[Egain] Reset search';
}

export class ArticleRequest {
  static readonly type = '[Egain] Article request';
  /**
   * The identifier may be a number or a text. `EgainState` turns it into a text for the call, and
   * `articleOf` compares both sides as texts.
   */
  constructor(readonly payload: { articleId: string | number; portalId: string }) {}
}

export class GetTopicsRequest {
  static readonly type = '[Egain] Get topics request';
  constructor(readonly portalId: string) {}
}

export class GetArticlesForTopicRequest {
  static readonly type = '[Egain] Get articles for topic request';
  constructor(
    readonly topicId: string,
    readonly portalId: string,
  ) {}
}

export class GetArticlesForTopicSuccess {
  static readonly type = '[Egain] Get articles for topic success';
  constructor(readonly payload: ArticleReference[]) {}
}
