import { inject } from '@angular/core';
import { AmountTextPipe } from '../forms/amount/amount-text.pipe';
import type { Message } from '../glossim/message';

/**
 * Gives the function that says when less matching comes than was announced: some may have gone to another payment
 * meanwhile. Empty when all of it comes, or nobody knows. Call it in a field.
 */
export function matchReduction(): (announced: number, added: number | null | undefined) => Message {
  const amountText = inject(AmountTextPipe);
  return (announced, added) => {
    if ((added ?? announced) >= announced) return '';
    const [abondement, annonce] = [added, announced].map(amount => amountText.transform(amount));
    return { key: 'shared#match.reduit', interpolation: { abondement, annonce } };
  };
}
