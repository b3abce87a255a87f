import { useDevOnboardingReset } from '@/domain/dev/useDevOnboardingReset';
import { DebugStepSwitcher } from './debugStepSwitcher';

/** The way to the development tools from the header of the tabs. */
export const HeaderDebugSwitcher = () => (
  <DebugStepSwitcher variant="header" onReset={useDevOnboardingReset()} />
);
