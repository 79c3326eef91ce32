import { environment } from '../../environments/environment';
import { takeEarlyAnswer } from './early-answers';

/** A text for the page itself, fetched beside the start. Rejects on a status of 400 or more and without network. */
export async function fetchText(address: string): Promise<string> {
  const { basicAuth } = environment;
  const response = await (takeEarlyAnswer(address) ??
    fetch(address, {
      credentials: basicAuth ? 'include' : 'omit',
      headers: basicAuth ? { Authorization: `Basic ${btoa(basicAuth)}` } : {},
    }));
  if (!response.ok) {
    throw new Error(`status ${response.status}`);
  }
  return response.text();
}
