import { readBrowser } from '@zuv/utils/user-agent';

export function browserOf(userAgent: string) {
  const { name = null, version = null } = readBrowser(userAgent) ?? {};
  return {
    name,
    version,
    osVersion:
      userAgent.match(/(?:Android|OS X|iPhone OS|Windows NT) ([\d._]+)/)?.[1]?.replaceAll('_', '.') ?? null,
  };
}
