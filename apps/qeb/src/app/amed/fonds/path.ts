import type { StepAmed } from '../../core/amed/amed.model';

/** Where a step of the chain is, below the journey's address. */
export function pathOf(step: StepAmed | null | undefined): string | undefined {
  return step ? `saisie/${encodeURIComponent(step.code)}?operation=${step.operation}` : undefined;
}
