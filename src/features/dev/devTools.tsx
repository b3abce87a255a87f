import { type ComponentType, lazy, Suspense } from 'react';
import { isDevEnvironment } from '@/session/isDevEnvironment';

/**
 * What screens show of the development tools. A build that names no host for them brings none: the bundler leaves out what
 * stands behind a switch that is off.
 */
const tools = process.env.EXPO_PUBLIC_DEVELOPMENT_HOST_SUFFIX
  ? {
      headerSwitcher: async () => (await import('./drawer/headerDebugSwitcher')).HeaderDebugSwitcher,
      profileSwitcher: async () => (await import('./drawer/profileDebugSwitcher')).ProfileDebugSwitcher,
      stepSwitcher: async () => (await import('./drawer/debugStepSwitcher')).DebugStepSwitcher,
      menuLab: async () => (await import('./menuLab/menuLabRoute')).MenuLabRoute,
      thinkingLab: async () => (await import('./labs/thinkingLab')).ThinkingLabScreen,
      waitLab: async () => (await import('./labs/waitLab')).WaitLabScreen,
      weighInLab: async () => (await import('./labs/weighInLab')).WeighInLab,
    }
  : null;

function devOnly<Props extends object>(fetch: (() => Promise<ComponentType<Props>>) | undefined) {
  const Tool = fetch && lazy(async () => ({ default: await fetch() }));
  return (props: Props) => {
    return (
      Tool &&
      isDevEnvironment() && (
        <Suspense fallback={null}>
          <Tool {...props} />
        </Suspense>
      )
    );
  };
}

export const HeaderDebugSwitcher = devOnly(tools?.headerSwitcher);
export const ProfileDebugSwitcher = devOnly(tools?.profileSwitcher);
export const DebugStepSwitcher = devOnly(tools?.stepSwitcher);
export const MenuLabRoute = devOnly(tools?.menuLab);
export const ThinkingLabScreen = devOnly(tools?.thinkingLab);
export const WaitLabScreen = devOnly(tools?.waitLab);
export const WeighInLab = devOnly(tools?.weighInLab);
