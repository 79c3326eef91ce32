/** Alerts of one kind, shown under one head. */
export interface AlerteGroup {
  title: string;
  /** "info", "warning" or "danger". */
  type: string;
  icon?: string;
  alertsBodies: { content: string; display: boolean }[];
}

/** `filter` names the kinds to keep, separated by commas. */
export function filterType(groups: readonly AlerteGroup[], filter: string): AlerteGroup[] {
  const kinds = filter.split(',').map(kind => kind.trim());
  return groups.filter(({ type }) => kinds.includes(type));
}

export function containsDangerAlert(groups: readonly AlerteGroup[]): boolean {
  return groups.some(({ type }) => type === 'danger');
}
