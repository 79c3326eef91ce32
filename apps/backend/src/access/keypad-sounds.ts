import { readFileSync } from 'node:fs';

const HEADER = 44;
/** The digits from 0 to 9 in French, 8 000 samples a second of 8 bits, spoken by a speech synthesiser. */
const SPOKEN = Array.from({ length: 10 }, (_, digit) =>
  readFileSync(new URL(`../../sounds/${digit}.wav`, import.meta.url)),
);
const LONGEST = Math.max(...SPOKEN.map(({ length }) => length));

/** One sound a key. All have the same length and a faint noise of their own: none is known by its bytes. */
export function speakDigits(digits: string): string[] {
  return [...digits].map(digit => {
    const sound = Buffer.alloc(LONGEST, 128);
    SPOKEN[Number(digit)]?.copy(sound);
    sound.writeUInt32LE(LONGEST - 8, 4);
    sound.writeUInt32LE(LONGEST - HEADER, 40);
    for (let at = HEADER; at < LONGEST; at++) {
      const noisy = (sound[at] ?? 128) + Math.floor(Math.random() * 3) - 1;
      sound[at] = Math.min(255, Math.max(0, noisy));
    }
    return `data:audio/wav;base64,${sound.toString('base64')}`;
  });
}
