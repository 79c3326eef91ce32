import { getNumberPrecision } from '@zuv/utils/numbers';
import { z } from 'zod';

/** A figure that is not negative, sent as a number or as its text ("50.00"). */
const figure = (decimals: number, refusal: string, most = 1e9) =>
  z
    .union([
      z.number(),
      z
        .string()
        .regex(/^-?\d+(\.\d+)?$/)
        .transform(Number),
    ])
    .refine(value => value >= 0 && value <= most && getNumberPrecision(value) <= decimals, refusal);

export const euros = figure(2, 'Un montant est positif et compte deux décimales au plus.');
export const units = figure(4, 'Un nombre de parts est positif et compte quatre décimales au plus.');
export const days = figure(2, 'Un nombre de jours est positif et compte deux décimales au plus.');
export const percent = figure(2, 'Un pourcentage va de 0 à 100 et compte deux décimales au plus.', 100);
