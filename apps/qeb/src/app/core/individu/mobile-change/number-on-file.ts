import type { IndividuProfil } from '@zuv/models';

export interface NumberOnFile {
  /** With its prefix. */
  telPortable?: string | null;
  /** With its "+". */
  indicatifTelPortable: string;
}

/** What the form for another number starts from. */
export function numberOnFile(profile?: IndividuProfil | null): NumberOnFile {
  return {
    indicatifTelPortable: `+${profile?.indicatifTelPortable || '33'}`,
    telPortable: profile?.telPortable,
  };
}
