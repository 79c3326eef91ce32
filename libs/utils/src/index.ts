export * from './lib/api-path';
