import {
  type HttpEvent,
  type HttpHandler,
  type HttpInterceptor,
  type HttpParameterCodec,
  HttpParams,
  type HttpRequest,
} from '@angular/common/http';
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

class CustomEncoder implements HttpParameterCodec {
  encodeKey = encodeURIComponent;
  encodeValue = encodeURIComponent;
  decodeKey = decodeURIComponent;
  decodeValue = decodeURIComponent;
}

/** The platform leaves "+" and others as they are, and the back end reads "+" as a space. */
@Injectable()
export class EncodeHttpParamsInterceptor implements HttpInterceptor {
  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    const params = new HttpParams({ fromString: request.params.toString(), encoder: new CustomEncoder() });
    return next.handle(request.clone({ params }));
  }
}
