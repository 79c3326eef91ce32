import type { MessageSmb } from '@zuv/models';
import { canReply, transformText } from './reply';

describe('a reply', () => {
  it.each([
    ['2026-02-01T11:00:00', 'received', true],
    ['2026-02-01T10:00:00', 'received', false],
    ['2026-02-20T10:00:00', 'sent', false],
    ['hier', 'received', false],
  ] as const)('to a message of %s in the box "%s" is offered: %s', (createdate, type, isOffered) => {
    expect(canReply({ createdate }, type, new Date('2026-02-21T10:00:00'))).toBe(isOffered);
  });

  it('quotes the header as it came, and the text of the body', () => {
    const email = {
      fromemailaddress: 'Service <a@b.example>',
      toemailaddress: 'moi@b.example',
      createdate: '2026-03-12T10:15:00+01:00',
      subject: 'a <b',
      htmlcontent: '\nUn<BR>deux<br/> <b>&amp;</b> trois<script>run()</script>',
    } as MessageSmb;
    expect(transformText(email)).toBe(
      '\n\n --Original Message-- \nFrom: Service <a@b.example>\nDate: 2026-03-12T10:15:00+01:00\n' +
        'To: moi@b.example\nSubject: a <b\n\n\nUn\ndeux & trois',
    );
  });
});
