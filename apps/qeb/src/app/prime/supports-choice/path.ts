/** Where the funds of a plan are chosen, below the journey's address. */
export function supportsPath(plan: { codeDispositifMetier: string } | undefined): string | undefined {
  return plan && `supports/${encodeURIComponent(plan.codeDispositifMetier)}`;
}
