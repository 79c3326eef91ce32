import type { ChangeSummary } from '../../securisation/securisation-dialog.model';

/** What a form emits is what the dialog of the second factor repeats, with the chosen proofs. */
type Proved<Change> = NonNullable<Change> & { file: readonly File[] };

export type AdressPostalFormValue = Proved<ChangeSummary['adressPostalFormValue']>;
export type EtatCivilData = Proved<ChangeSummary['etatCivilData']>;
export type OfacData = Proved<ChangeSummary['ofacData']> & {
  donneesFiscalesParams: { dateValidite: string | null };
};
/** The day as "yyyy-MM-dd". */
export type RetraiteData = Proved<{ dateRetraite: string }>;
