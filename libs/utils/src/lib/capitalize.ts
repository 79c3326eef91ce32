/** The rest of the text stays as it is. */
export function capitalizeFirstLetter(text: string): string {
  return text.replace(/^./u, letter => letter.toUpperCase());
}
