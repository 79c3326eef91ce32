/** The strokes of each digit in a box of 10 × 16: pairs of coordinates behind M, L and C. */
const STROKES = [
  'M5 0 C9 0 10 4 10 8 C10 12 9 16 5 16 C1 16 0 12 0 8 C0 4 1 0 5 0',
  'M1.5 3.5 L5.5 0 L5.5 16',
  'M0.5 4.5 C0.5 1.5 2.5 0 5 0 C8 0 9.7 1.8 9.7 4.4 C9.7 7 8 8.8 0.3 16 L10 16',
  'M0.8 2.8 C1.6 1 3 0 5 0 C7.6 0 9.3 1.6 9.3 4 C9.3 6.3 7.6 7.6 4 7.6 C7.8 7.6 9.8 9 9.8 11.7 C9.8 14.4 7.8 16 5 16 C2.6 16 1 14.9 0.2 13',
  'M7.5 16 L7.5 0 L0 11.3 L10 11.3',
  'M9 0 L1.8 0 L1.1 7.3 C2.2 6.4 3.5 6 5 6 C8 6 10 8 10 10.9 C10 14 8 16 4.9 16 C2.6 16 1 15 0.2 13.2',
  'M8.8 1.8 C7.9 0.6 6.7 0 5.3 0 C2 0 0 3.2 0 9 C0 13.6 1.8 16 5 16 C8 16 10 13.9 10 10.9 C10 8 8.1 6 5.3 6 C2.6 6 0.6 7.6 0.1 10',
  'M0.3 0 L10 0 L3.6 16',
  'M5 7.4 C2.4 7.4 0.8 5.9 0.8 3.7 C0.8 1.5 2.4 0 5 0 C7.6 0 9.2 1.5 9.2 3.7 C9.2 5.9 7.6 7.4 5 7.4 C2 7.4 0 9.1 0 11.7 C0 14.3 2 16 5 16 C8 16 10 14.3 10 11.7 C10 9.1 8 7.4 5 7.4',
  'M1.2 14.2 C2.1 15.4 3.3 16 4.7 16 C8 16 10 12.8 10 7 C10 2.4 8.2 0 5 0 C2 0 0 2.1 0 5.1 C0 8 1.9 10 4.7 10 C7.4 10 9.4 8.4 9.9 6',
];

export interface KeypadLook {
  width: number;
  height: number;
  spacingWidth: number;
  columns: number;
  lines: number;
  fontSize: number;
  /** Six hexadecimal digits. */
  color: string;
}

/**
 * Draws the digits as strokes of one path. Each is drawn a little differently every time and in no order,
 * so that neither a text nor a known shape tells a script which key is which.
 */
export function drawKeypad(digits: string, look: KeypadLook): string {
  const width = look.columns * look.width + (look.columns + 1) * look.spacingWidth;
  const height = look.lines * look.height;
  const size = look.fontSize / 16;
  const strokes = [...digits]
    .map((digit, key) => {
      const x = centre(key % look.columns, look.columns, width) + around(0.7) - 5 * size;
      const y = centre(Math.floor(key / look.columns), look.lines, height) + around(0.7) - 8 * size;
      return (STROKES[Number(digit)] ?? '').replace(
        /([\d.]+) ([\d.]+)/g,
        (_pair, dx: string, dy: string) =>
          `${(x + (Number(dx) + around(0.3)) * size).toFixed(2)} ${(y + (Number(dy) + around(0.3)) * size).toFixed(2)}`,
      );
    })
    .sort(() => around(1));
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" fill="none" stroke="#${look.color}"` +
    ` stroke-width="${(1.7 * size).toFixed(2)}" stroke-linecap="round" stroke-linejoin="round"><path d="${strokes.join('')}"/></svg>`;
  return `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`;
}

/** The outer keys lie 25 px from the edge, the others evenly between them. */
function centre(index: number, count: number, length: number): number {
  return count > 1 ? 25 + (index * (length - 50)) / (count - 1) : length / 2;
}

function around(most: number): number {
  return (Math.random() * 2 - 1) * most;
}
