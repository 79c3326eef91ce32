// Loads with the first preview. The "legacy" build: the other one needs this year's browsers.
import { getDocument, GlobalWorkerOptions, version } from 'pdfjs-dist/legacy/build/pdf.mjs';

export { TextLayer } from 'pdfjs-dist/legacy/build/pdf.mjs';

/** Copied to the site by angular.json: the content policy allows no other origin. */
const file = (name: string) => new URL(`pdf/${name}`, document.baseURI).href;

// The library refuses a worker of another version, which a browser may still have in its cache.
GlobalWorkerOptions.workerSrc = file(`pdf.worker.min.mjs?v=${version}`);

export function openPdf(bytes: Uint8Array) {
  return getDocument({
    data: bytes.slice(), // the worker takes the bytes away
    standardFontDataUrl: file('fonts/'),
    useSystemFonts: false, // a stand-in of another width makes letters run into each other
    wasmUrl: file('decoders/'),
    useWasm: false,
    isEvalSupported: false,
  });
}
