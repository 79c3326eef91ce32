import type { SentMessage } from '../savers/saver';
import { Signer } from './signer';

interface ResetClaims {
  login: string;
  /** The renewal that it is for: once the password was renewed, the link is used up. */
  change: number;
  /** In seconds; the application reads it to say at once that a link has expired. */
  exp: number;
}

const signer = new Signer<ResetClaims>();

/** A message with a link that renews a password. */
export function resetMessage(
  address: string,
  { login, change, until }: { login: string; change: number; until: number },
  to: Pick<SentMessage, 'canal' | 'to'>,
): Omit<SentMessage, 'date'> {
  const token = signer.sign({ login, change, exp: Math.floor(until / 1000) });
  const lien = `${address}/#/connexion/password-reset/${token}`;
  return {
    ...to,
    texte: `Pour choisir un nouveau mot de passe, ouvrez ${lien} ou, dans l’application, ${address}/public/shorty/${token}`,
    lien,
  };
}

export function readResetToken(token: string): ResetClaims | null {
  return signer.read(token);
}
