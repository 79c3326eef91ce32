const STEPS = 30;

/** Path of a tree ring around the middle of a drawing. All rings bulge at the same places, so none touch. */
export function ring(radius: number): string {
  const points = Array.from({ length: STEPS }, (_, step) => {
    const angle = (2 * Math.PI * step) / STEPS;
    const bulge =
      0.02 * Math.sin(2 * angle + 2) + 0.025 * Math.sin(3 * angle) + 0.02 * Math.sin(5 * angle + 4);
    return [radius * (1 + bulge) * Math.cos(angle), radius * (1 + bulge) * Math.sin(angle)] as const;
  });
  // Curves from middle to middle, bent towards the point between them, leave no corner.
  const curves = points.map(([x, y], i) => {
    const [nextX, nextY] = points[(i + 1) % STEPS]!;
    return [x, y, (x + nextX) / 2, (y + nextY) / 2].map(Math.round).join(' ');
  });
  return `M${curves.at(-1)!.split(' ').slice(2).join(' ')}Q${curves.join(' ')}Z`;
}
