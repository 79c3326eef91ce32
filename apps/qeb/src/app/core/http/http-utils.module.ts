/*
 * Sets up the HTTP client together with its interceptors, and fixes their order. Angular calls
 * them as they are registered, so a place in the list decides which changes an interceptor already
 * sees in a request, and which failures raised further on reach it on the way back.
 */
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { NgModule } from '@angular/core';
import {
  DateResponseInterceptor,
  EncodeHttpParamsInterceptor,
  HttpCancelInterceptor,
  LostAnswerInterceptor,
  NoCacheInterceptor,
  UnreadableAnswerInterceptor,
} from '@zuv/services';
import { SHELL_ANSWERS } from '../device';
import { AuthorizationRequestInterceptor } from './authorization-request.interceptor';
import { ContentTypeInterceptor } from './content-type.interceptor';
import { DisableCaptchaInterceptor } from './disable-captcha.interceptor';
import { HttpExceptionInterceptor } from './http-exception.interceptor';
import { SignOutInterceptor } from './sign-out.interceptor';

/** What every request passes, from the caller to the network; its answer comes back the other way. */
const CHAIN = [
  LostAnswerInterceptor,
  HttpExceptionInterceptor,
  UnreadableAnswerInterceptor,
  AuthorizationRequestInterceptor,
  DateResponseInterceptor,
  HttpCancelInterceptor,
  SignOutInterceptor,
  EncodeHttpParamsInterceptor,
  NoCacheInterceptor,
  ContentTypeInterceptor,
  DisableCaptchaInterceptor,
];

/**
 * Without withInterceptorsFromDi the client would ignore everything under HTTP_INTERCEPTORS.
 * SHELL_ANSWERS comes last, next to the network, and useExisting shares its one instance instead
 * of creating a second.
 */
@NgModule({
  providers: [
    provideHttpClient(withInterceptorsFromDi()),
    ...CHAIN.map(useClass => ({ provide: HTTP_INTERCEPTORS, useClass, multi: true })),
    { provide: HTTP_INTERCEPTORS, useExisting: SHELL_ANSWERS, multi: true },
  ],
})
export class HttpUtilsModule {}
