import { useSegments } from 'expo-router';
import { closeDevDebugDrawer, openDevDebugDrawer, useDevDebugDrawerOpen } from '@/domain/dev/drawerState';
import { useDevOnboardingReset } from '@/domain/dev/useDevOnboardingReset';
import { DevKeyCommandListener, isDevKeyCommandAvailable } from '@/platform/devKeyCommand';
import { t } from '@/session/i18n/t';
import { EdgeDebugButton } from './debugButton';
import { DebugToolbox } from './debugToolbox';

const SHORTCUTS = [{ id: 'debug-drawer', input: 'a', modifiers: ['command'], title: t('dev:debug.title') }];

/** These place a button of their own. */
const WITH_OWN_BUTTON = /^(\(tabs\).*|onboarding|profile)$/;

/** The development tools over whatever screen is open, with their button at its edge. */
export function DevDebugOverlay() {
  const open = useDevDebugDrawerOpen();
  const onReset = useDevOnboardingReset();
  const screen = useSegments().join('/');
  return (
    <>
      {!WITH_OWN_BUTTON.test(screen) && <EdgeDebugButton onPress={openDevDebugDrawer} />}
      {isDevKeyCommandAvailable && (
        <DevKeyCommandListener shortcuts={SHORTCUTS} onCommand={openDevDebugDrawer} />
      )}
      <DebugToolbox open={open} onClose={closeDevDebugDrawer} onReset={onReset} />
    </>
  );
}
