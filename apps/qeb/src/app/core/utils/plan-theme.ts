export interface PlanTheme {
  /** Colour theme of its pages. */
  theme: 'blue' | 'gold' | 'pink';
  /** Line of its charts: it never follows the edition. */
  graphColor: string;
}

const RETIREMENT = { theme: 'pink', graphColor: 'rgb(170, 75, 160)' } as const;
const THEMES: Partial<Record<string, PlanTheme>> = {
  ES: { theme: 'blue', graphColor: 'rgb(14, 129, 160)' },
  HES: { theme: 'gold', graphColor: 'rgb(120, 110, 80)' },
  PER: RETIREMENT,
  ER: RETIREMENT,
  RC: RETIREMENT,
};

/** Colours of a plan, by its `codeRegroupement`; an unknown one has none. */
export function planTheme(codeRegroupement: string | null | undefined): PlanTheme | undefined {
  return THEMES[codeRegroupement ?? ''];
}
