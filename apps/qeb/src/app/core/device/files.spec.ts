import { safeFileName } from './files';

describe('the name of a file', () => {
  it.each([
    ['DSI-COURRIER-NORME', 'application/pdf', 'DSI-COURRIER-NORME.pdf'],
    [
      'ExportOperations-01/01/2026-14/03/2026.xls',
      'application/vnd.ms-excel',
      'ExportOperations-01-01-2026-14-03-2026.xls',
    ],
    ['Guide v2.1', 'application/pdf;charset=utf-8', 'Guide v2.1.pdf'],
    ['../../etc/hosts', 'text/plain', '..-..-etc-hosts'],
  ])('%s, a %s, becomes %s', (name, type, safe) => {
    expect(safeFileName(name, type)).toBe(safe);
  });
});
