/** Pension rights, by the company that grants them. */
const PENSION_RIGHTS: Record<string, { nomEntreprise: string; montant: number }[]> = {
  '10000013': [
    { nomEntreprise: 'Ostrevane', montant: 864 },
    { nomEntreprise: 'Cardoval', montant: 420 },
  ],
  '10000014': [
    { nomEntreprise: 'Ostrevane', montant: 0 },
    { nomEntreprise: 'Cardoval', montant: 0 },
  ],
};

export function pensionRights(login: string) {
  return PENSION_RIGHTS[login] ?? [];
}
