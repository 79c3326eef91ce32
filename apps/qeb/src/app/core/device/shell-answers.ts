import type { HttpInterceptor } from '@angular/common/http';
import { InjectionToken } from '@angular/core';

/** Reads the answers that a phone's shell hands over. A browser gives them as they are. */
export const SHELL_ANSWERS = new InjectionToken<HttpInterceptor>('SHELL_ANSWERS', {
  providedIn: 'platform',
  factory: () => ({ intercept: (request, next) => next.handle(request) }),
});
