import { Pipe, type PipeTransform } from '@angular/core';
import { groupBy } from '@zuv/utils';

type Field<T> = Extract<keyof T, string>;

/** A sorted copy; without a field name the list itself. Numbers stand before texts, what is absent last. */
@Pipe({ name: 'orderBy' })
export class OrderByPipe implements PipeTransform {
  transform<T extends object>(
    list: readonly T[] | null | undefined,
    field?: Field<T>,
    ascending = true,
  ): readonly T[] {
    if (!list) return [];
    if (!field?.trim()) return list;
    const direction = ascending ? 1 : -1;
    return [...list].sort((a, b) => {
      const [rankA, rankB] = [rank(a[field]), rank(b[field])];
      if (rankA !== rankB)
        return rankA === ABSENT || rankB === ABSENT ? rankA - rankB : direction * (rankA - rankB);
      return (
        direction *
        (rankA === NUMBER ? Number(a[field]) - Number(b[field]) : compareTexts(a[field], b[field]))
      );
    });
  }
}

const [NUMBER, TEXT, ABSENT] = [0, 1, 2];

function rank(value: unknown): number {
  if (value === null || value === undefined || value === '') return ABSENT;
  return Number.isFinite(Number(value)) && Number.isFinite(parseFloat(String(value))) ? NUMBER : TEXT;
}

/** Character code by character code: back-end codes sort the same in every language. */
function compareTexts(a: unknown, b: unknown): number {
  const [textA, textB] = [String(a).toLowerCase(), String(b).toLowerCase()];
  return textA < textB ? -1 : textA > textB ? 1 : 0;
}

export interface Group<T> {
  key: string;
  value: T[];
}

/** Groups in the order in which they first occur, but whole numbers first and rising, as records keep them. */
@Pipe({ name: 'groupBy' })
export class GroupByPipe implements PipeTransform {
  transform<T extends object>(list: readonly T[] | null | undefined, field: Field<T>): Group<T>[] | null {
    if (!list) return null;
    return Object.entries(groupBy(list, field)).map(([key, value]) => ({ key, value }));
  }
}

/** What is no number counts 0. */
@Pipe({ name: 'sum' })
export class SumPipe implements PipeTransform {
  transform<T>(list: readonly T[] | null | undefined, field?: Field<T>): number {
    return (list ?? []).reduce((sum, item) => sum + (Number(field ? item?.[field] : item) || 0), 0);
  }
}

@Pipe({ name: 'filterUnique' })
export class UniquePipe implements PipeTransform {
  transform<T>(list: readonly T[] | null | undefined): T[] {
    return [...new Set(list)];
  }
}
