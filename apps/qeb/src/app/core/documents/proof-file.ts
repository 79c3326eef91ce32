export const MAX_PROOF_SIZE = 10 * 1024 * 1024;
/** How GIF, JPEG, PNG and PDF files begin, whatever their name says. */
const BEGINNINGS = ['GIF8', '\xff\xd8\xff', '\x89PNG', '%PDF-'];

/** Refuses what the back end wouldn't take, before it goes up. */
export async function checkProof(file: File): Promise<void> {
  const beginning = String.fromCharCode(...new Uint8Array(await file.slice(0, 5).arrayBuffer()));
  if (file.size > MAX_PROOF_SIZE || !BEGINNINGS.some(each => beginning.startsWith(each))) {
    throw new Error(`"${file.name}" can't serve as a proof`);
  }
}
