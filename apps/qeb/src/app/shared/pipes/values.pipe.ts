import { Pipe, type PipeTransform } from '@angular/core';
import { isEmptyObject } from '@zuv/utils';

/** A negation written as text: "true" for 0, an empty text, false or nothing. */
@Pipe({ name: 'bool' })
export class BoolPipe implements PipeTransform {
  transform(value: unknown): 'true' | 'false' {
    return value ? 'false' : 'true';
  }
}

@Pipe({ name: 'isEmptyObject' })
export class IsEmptyObjectPipe implements PipeTransform {
  transform(value: unknown): boolean {
    return isEmptyObject(value);
  }
}

/** Calls a function that needs no `this`, again only when an argument changes. */
@Pipe({ name: 'funct' })
export class FunctionPipe implements PipeTransform {
  transform<V, A extends unknown[], R>(value: V, fn: (value: V, ...args: A) => R, ...args: A): R {
    return fn(value, ...args);
  }
}

/** Makes a key of a label: no accents, no white space, no "&". */
@Pipe({ name: 'noSpaceAndSpecChar' })
export class NoSpaceAndSpecCharPipe implements PipeTransform {
  transform(text: string | null | undefined): string {
    return (text ?? '').normalize('NFD').replace(/[\u0300-\u036f\s&]/g, '');
  }
}
