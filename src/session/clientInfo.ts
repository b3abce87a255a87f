import { appBuild, appVersion, osName, osVersion } from '@/platform/device';

/** Tells the service which build is calling, in the form "app=1.0.0; build=42; os=Android 15". */
export function buildClientInfo(): string {
  const facts = {
    app: appVersion,
    build: appBuild,
    os: [osName, osVersion].filter(Boolean).join(' '),
  };
  return Object.entries(facts)
    .filter(([, fact]) => fact)
    .map(([name, fact]) => `${name}=${fact}`)
    .join('; ');
}
