export * from './lib/api-config';
export * from './lib/front-services.module';
export * from './lib/toast.service';
export * from './lib/http/date-response.interceptor';
export * from './lib/http/encode-http-params.interceptor';
export * from './lib/http/http-cancel.interceptor';
export * from './lib/http/http-cancel.service';
export * from './lib/http/no-cache.interceptor';
