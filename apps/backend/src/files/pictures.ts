/*
 * Supplies the pictures of the service as SVG: names drawn as company logos, stored logos of the
 * editions, tree rings and a loan banner. What is drawn here passes through `svg`, which wraps it
 * with its size. Company and edition logos are prepared once, when the module loads, so a missing
 * edition file stops the start rather than a later request.
 */
import { readFileSync } from 'node:fs';
import { EDITIONS } from '../run/editions';
import { Content } from '../http/routes';

/** The logo of a company is its name, set in a face of its own. */
function wordmark(name: string, style: string): Content {
  // Ten units a character: "Cardoval" gets 80. `textLength` fits the text to that width even when
  // the reader's machine replaces the font.
  const width = name.length * 10;
  return svg(`0 0 ${width} 32`, `<text textLength="${width}" y="22" font-size="20" ${style}>${name}</text>`);
}

const COMPANY_LOGOS: Record<string, Content> = {
  E100: wordmark('Cardoval', 'font-family="Georgia, serif" font-weight="700" fill="#4b5856"'),
  E200: wordmark('Ostrevane', 'font-family="Verdana, sans-serif" fill="#2f1b52"'),
};

/** Not every company has one. */
export function companyLogo(id: string): Content | undefined {
  // The id is checked as an own key, so that a name such as "constructor" finds no inherited
  // property.
  return Object.hasOwn(COMPANY_LOGOS, id) ? COMPANY_LOGOS[id] : undefined;
}

const EDITION_LOGOS = new Map(
  EDITIONS.map(({ idTc }) => [
    idTc,
    new Content('image/svg+xml', readFileSync(new URL(`../../logos/${idTc}.svg`, import.meta.url))),
  ]),
);

export function editionLogo(idTc: string): Content | undefined {
  return EDITION_LOGOS.get(idTc);
}

/** The rings of a tree, one for each year of saving. */
export function treeRings(years: number, colour: string): Content {
  const rings = Array.from({ length: years }, (_, year) => {
    const points = Array.from({ length: 60 }, (_, step) => {
      const angle = (step * Math.PI) / 30;
      // Rings lie 14 apart, with three bumps of 6 % around each turn, shifted by half a radian a
      // year so that they don't line up. The first point of the first ring is at radius 14, thus
      // "174.0,90.0".
      const radius = (year + 1) * 14 * (1 + 0.06 * Math.sin(3 * angle + year / 2));
      return `${(160 + radius * Math.cos(angle)).toFixed(1)},${(90 + radius * Math.sin(angle)).toFixed(1)}`;
    });
    return `<polygon points="${points.join(' ')}"/>`;
  });
  return svg(
    '0 0 320 180',
    `<g fill="none" stroke="${colour}" stroke-width="3" stroke-linejoin="round">${rings.join('')}</g>`,
  );
}

/** The banner of the partner that offers loans. */
export function loanBanner(): Content {
  return svg(
    '0 0 640 200',
    `<rect width="640" height="200" fill="#2f1b52"/>
<g fill="none" stroke="#8d7bb3" stroke-width="3">${[40, 75, 110, 145].map(r => `<circle cx="570" cy="170" r="${r}"/>`).join('')}</g>
<g fill="#fff" font-family="Verdana, sans-serif"><text x="40" y="95" font-size="48" font-weight="700">Vrel</text><text x="40" y="140" font-size="26">Découvrir l’offre de prêt</text></g>`,
  );
}

function svg(viewBox: string, drawing: string): Content {
  const [, , width, height] = viewBox.split(' ');
  return new Content(
    'image/svg+xml',
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" width="${width}" height="${height}">${drawing}</svg>`,
  );
}
