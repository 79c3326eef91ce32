import { PATHS } from '@zuv/models';
import { Refusal } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { batchOf, openBatch, type ProofFile } from '../records/uploads';

/** How files of the accepted kinds begin, whatever their name says. */
const BEGINNINGS = ['GIF8', '\xff\xd8\xff', '\x89PNG', '%PDF-'];

/** Proofs arrive in batches, before the request that names them. */
export function uploads(routes: Routes): void {
  routes.post(PATHS.lotUpload, openBatch);

  routes.post(PATHS.telecharger, async call => {
    const batch = batchOf(call, call.params.lotUpload);
    batch.push(...(await proofFiles(call)));
  });
}

/** The files that a request brings; one of a kind that is no proof is refused. */
export async function proofFiles(call: Pick<Call, 'request'>): Promise<ProofFile[]> {
  if (!call.request.isMultipart()) throw new Refusal(400);
  const names: string[] = [];
  let packId: string | undefined;
  for await (const part of call.request.parts()) {
    if (part.type === 'field' && part.fieldname === 'packId') packId = String(part.value);
    if (part.type !== 'file') continue;
    const file = await part.toBuffer();
    const beginning = file.subarray(0, 5).toString('latin1');
    if (!BEGINNINGS.some(each => beginning.startsWith(each))) {
      throw new Refusal(415, 'Seuls les fichiers GIF, JPEG, PNG et PDF sont acceptés.');
    }
    names.push(part.filename);
  }
  if (names.length === 0) throw new Refusal(400);
  return names.map(name => ({ name, packId }));
}
