export * from './lib/api-path';
export * from './lib/fill-template';
