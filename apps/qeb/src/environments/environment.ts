/** The shipped record; a development build takes environment.dev.ts in its place. */
export { base as environment } from './environment.base';
