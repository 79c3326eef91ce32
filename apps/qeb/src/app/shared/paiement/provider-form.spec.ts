import { readProviderForm } from './provider-form';

const read = (html: string) => readProviderForm(html, new URL('http://localhost:4300/'));

describe('the form of a card provider', () => {
  it('is its action, method and named fields, and nothing else', () => {
    const html = `<script>steal()</script>
      <form name="other"><input name="foreign" value="1"></form>
      <form name="PAYBOX" method="POST" action="https://pay.example/entry" onsubmit="steal()">
        <input name="action" value="pay"><input value="unnamed"><input name="ticket" value="T-1">
      </form>`;
    expect(read(html)).toEqual({
      action: 'https://pay.example/entry',
      method: 'post',
      fields: [
        ['action', 'pay'],
        ['ticket', 'T-1'],
      ],
    });
  });

  it('may lead to our own back end', () => {
    expect(read('<form name="form_pay" action="/public/pay"></form>').action).toBe(
      'http://localhost:4300/public/pay',
    );
  });

  it.each([
    '<p>Service unavailable</p>',
    '<form name="PAYBOX"></form>',
    '<form name="PAYBOX" action="javascript:steal()"></form>',
    '<form name="PAYBOX" action="//pay.example/entry"></form>',
  ])('is refused: %s', html => expect(() => read(html)).toThrow());
});
