import { Injectable, Pipe, type PipeTransform } from '@angular/core';
import { isEpargneRetraite, isHorsEpargneSalariale } from '../../core/utils/plan-family';

const THEMES = {
  retirement: { color: 'pink', gen: 'per', class: 'c-per', material: 'accent' },
  other: { color: 'gold', gen: 'hes', class: 'c-hes', material: 'warn' },
  savings: { color: 'blue', gen: 'peg', class: 'c-peg', material: 'primary' },
} as const;

function themeOf(typeDispositif: string | null | undefined) {
  if (isEpargneRetraite(typeDispositif)) return THEMES.retirement;
  return isHorsEpargneSalariale(typeDispositif) ? THEMES.other : THEMES.savings;
}

/** Family of a plan type: a style class, or with "color" the page theme, or with "gen" a part of class names. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'themeDispositif' })
export class ThemeDispositifPipe implements PipeTransform {
  transform(typeDispositif: string | null | undefined, form?: string): string {
    return themeOf(typeDispositif)[form === 'color' || form === 'gen' ? form : 'class'];
  }
}

/** Colour role of form controls, from a plan type or, with "color", from a page theme; with "class" its family. */
@Pipe({ name: 'themeMaterial' })
export class ThemeMaterialPipe implements PipeTransform {
  transform(value: string | null | undefined, form?: 'color' | 'class'): string {
    if (!form) return themeOf(value).material;
    const theme = Object.values(THEMES).find(theme => theme.color === value) ?? THEMES.other;
    return form === 'color' ? theme.material : theme.class;
  }
}
