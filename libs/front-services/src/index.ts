export * from './lib/api-config';
export * from './lib/front-services.module';
export * from './lib/toast.service';
