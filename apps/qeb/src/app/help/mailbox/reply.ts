import type { MessageSmb } from '@zuv/models';
import { DELAI_REPONSE_MAX } from '../../core/egain/smb/smb.model';
import { type BoxType, RECEIVED_TYPE } from '../../core/messagerie/messagerie.model';

/** A received message can be answered for some days; one whose date can't be read never. */
export function canReply(
  { createdate }: Pick<MessageSmb, 'createdate'>,
  type: BoxType,
  now = new Date(),
): boolean {
  const limit = new Date(createdate);
  limit.setDate(limit.getDate() + DELAI_REPONSE_MAX);
  return type === RECEIVED_TYPE && limit > now;
}

/** The text that a reply begins with. Only the body is read as HTML: an address in angle brackets would pass for a tag. */
export function transformText(email: MessageSmb | null): string {
  if (!email) return '';
  const { body } = new DOMParser().parseFromString(
    `<body>${email.htmlcontent.replace(/<br>/gi, '\n')}`,
    'text/html',
  );
  for (const code of body.querySelectorAll('script, style')) code.remove();
  return [
    '\n\n --Original Message-- ',
    `From: ${email.fromemailaddress}`,
    `Date: ${email.createdate}`,
    `To: ${email.toemailaddress}`,
    `Subject: ${email.subject}`,
    '',
    body.textContent,
  ].join('\n');
}
