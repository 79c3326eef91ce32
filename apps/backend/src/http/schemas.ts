import { getNumberPrecision } from '@zuv/utils/numbers';
import { z } from 'zod';

/** How a text writes a number. */
export const DECIMAL = /^-?\d+(\.\d+)?$/;

/** A figure that is not negative. */
const figure = (decimals: number, refusal: string, most = 1e9) =>
  z.number().refine(value => value >= 0 && value <= most && getNumberPrecision(value) <= decimals, refusal);

/** A figure whose row writes it as a text: "50.00". */
export const written = (kind: ReturnType<typeof figure>) =>
  z.string().regex(DECIMAL).transform(Number).pipe(kind);

export const euros = figure(2, 'Un montant est positif et compte deux décimales au plus.');
export const units = figure(4, 'Un nombre de parts est positif et compte quatre décimales au plus.');
export const days = figure(2, 'Un nombre de jours est positif et compte deux décimales au plus.');
export const percent = figure(2, 'Un pourcentage va de 0 à 100 et compte deux décimales au plus.', 100);
