import { type ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Pages read their address once. Another fund has a page of its own, or the first one's figures would stay. */
export class PageReuse extends BaseRouteReuseStrategy {
  override shouldReuseRoute(next: ActivatedRouteSnapshot, shown: ActivatedRouteSnapshot): boolean {
    return (
      super.shouldReuseRoute(next, shown) && JSON.stringify(next.params) === JSON.stringify(shown.params)
    );
  }
}
