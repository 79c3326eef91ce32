import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

/** Signs claims as a JSON Web Token, with a key of its own that is made at the start and never shown. */
export class Signer<Claims extends object> {
  private readonly key = randomBytes(32);

  sign(claims: Claims): string {
    const text = [{ alg: 'HS256', typ: 'JWT' }, claims]
      .map(part => Buffer.from(JSON.stringify(part)).toString('base64url'))
      .join('.');
    return `${text}.${this.signature(text)}`;
  }

  /** The claims; null unless this signer signed them. Whether they have expired is for the caller to say. */
  read(token: string): Claims | null {
    const [head = '', claims = '', signature = ''] = token.split('.');
    const given = Buffer.from(signature);
    const right = Buffer.from(this.signature(`${head}.${claims}`));
    if (given.length !== right.length || !timingSafeEqual(given, right)) return null;
    return JSON.parse(Buffer.from(claims, 'base64url').toString()) as Claims;
  }

  private signature(text: string): string {
    return createHmac('sha256', this.key).update(text).digest('base64url');
  }
}
