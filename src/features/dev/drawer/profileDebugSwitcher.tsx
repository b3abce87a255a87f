import { useState } from 'react';
import type { JourneyAward } from '@/contracts/journey/journey';
import { useDevOnboardingReset } from '@/domain/dev/useDevOnboardingReset';
import { AwardDrawer } from '@/features/awards/awardDrawer';
import { localDateOf } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { Button } from '@/ui/kit/press/button';
import { DebugStepSwitcher } from './debugStepSwitcher';

const devPreviewAward = (date = new Date()): JourneyAward => ({
  key: 'workouts-30',
  family: 'consistency',
  version: 1,
  threshold: 30,
  unit: 'sessions',
  publicLabel: 'אבן דרך בעקביות',
  earnedAt: localDateOf(date),
  progress: null,
  unseen: false,
});

/** On the profile the development tools celebrate an award that nobody has earned. */
export function ProfileDebugSwitcher() {
  const [award] = useState(devPreviewAward);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <DebugStepSwitcher
        variant="header"
        onReset={useDevOnboardingReset()}
        screenTools={(close) => (
          <Button
            testID="debug-preview-award"
            size="compact"
            variant="secondary"
            onPress={() => {
              close();
              setOpen(true);
            }}
          >
            {t('dev:debug.previewAward')}
          </Button>
        )}
      />
      <AwardDrawer celebrate award={isOpen ? award : null} awards={[award]} onClose={() => setOpen(false)} />
    </>
  );
}
