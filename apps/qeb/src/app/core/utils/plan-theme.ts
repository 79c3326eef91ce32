export interface PlanTheme {
  /** Colour theme of its pages. */
  theme: 'blue' | 'gold' | 'pink';
  /** Style class of its parts. */
  family: 'c-peg' | 'c-hes' | 'c-per' | 'c-contract';
  /** Line of its charts: it never follows the edition. */
  graphColor: string;
}

const RETIREMENT = { theme: 'pink', family: 'c-per', graphColor: 'rgb(170, 75, 160)' } as const;
const THEMES: Partial<Record<string, PlanTheme>> = {
  ES: { theme: 'blue', family: 'c-peg', graphColor: 'rgb(14, 129, 160)' },
  HES: { theme: 'gold', family: 'c-hes', graphColor: 'rgb(120, 110, 80)' },
  PER: RETIREMENT,
  ER: RETIREMENT,
  RC: { ...RETIREMENT, family: 'c-contract' },
};

/** Colours of a plan, by its `codeRegroupement`; an unknown one has none. */
export function planTheme(codeRegroupement: string | null | undefined): PlanTheme | undefined {
  return THEMES[codeRegroupement ?? ''];
}
