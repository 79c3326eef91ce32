/** "+33612345678" becomes "+33 6 12 34 56 78". Overseas numbers have a prefix of three digits; others stay as they are. */
export function formatFrenchNumber(mobile: string, isFromDom: boolean): string {
  const groups = (
    isFromDom ? /^(\+\d{3})(\d)(\d\d)(\d\d)(\d\d)(\d\d)$/ : /^(\+33)(\d)(\d\d)(\d\d)(\d\d)(\d\d)$/
  ).exec(mobile);
  return groups ? groups.slice(1).join(' ') : mobile;
}
