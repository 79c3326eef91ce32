import { HttpErrorResponse, HttpRequest, HttpResponse } from '@angular/common/http';
import { lastValueFrom, of, throwError } from 'rxjs';
import { phoneAnswers } from './phone-answers';

const request = new HttpRequest('POST', './api/x', null);

describe('an answer that a phone’s shell hands over', () => {
  it.each([
    ['{"reference":"OI-1"}', { reference: 'OI-1' }],
    ['LOT-1001', 'LOT-1001'],
    ['0012345678901234567', '0012345678901234567'],
    ['2026', '2026'],
    ['', null],
    // Android's way, and iOS'
    [String.raw`<form name=\"form_pay\">\n</form>`, '<form name="form_pay">\n</form>'],
    ['<form name="form_pay">\n</form>', '<form name="form_pay">\n</form>'],
  ])('%j is read as %j', async (body, meant) => {
    const answer = phoneAnswers.intercept(request, { handle: () => of(new HttpResponse({ body })) });
    await expect(lastValueFrom(answer)).resolves.toMatchObject({ body: meant });
  });

  it('keeps what a refusal says', async () => {
    const refusal = new HttpErrorResponse({ status: 406, error: '{"code":406}' });
    const answer = phoneAnswers.intercept(request, { handle: () => throwError(() => refusal) });
    await expect(lastValueFrom(answer)).rejects.toMatchObject({ status: 406, error: { code: 406 } });
  });
});
