/*
 * Puts the podium, the next award and the grid of awards into the common frame, with a button to
 * the ladder in a footer that floats above them. Awards pressed in the card or the grid go to the
 * drawer of AwardsPage through select; records from the podium go to a drawer of this screen. The
 * first of the unearned awards by proximity is the next one, and an empty list becomes null, which
 * the card shows as all earned.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { unearnedByProximity } from '@/domain/journey/awardOrder';
import type { PodiumLeg } from '@/domain/journey/podiumLegs';
import { t } from '@/session/i18n/t';
import { FlowFooter, flowFooterClearance, ONBOARDING_CTA_SCRIM_RISE } from '@/ui/chrome/flowFooter';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { useFontScale } from '@/ui/kit/text/textScale';
import { AwardGrid } from './awardGrid';
import { AwardNextCard } from './awardNextCard';
import { AwardPodium } from './awardPodium';
import { AwardsPage } from './awardsPage';
import { RecordDrawer } from './recordDrawer';

/** Records and awards, and the one that comes next. */
export function AwardsScreen() {
  const router = useRouter();
  // Holds the leg itself and not its key, so an open drawer shows the record as it was when
  // pressed.
  const [record, selectRecord] = useState<PodiumLeg | null>(null);
  // Reported by the layout, and used twice: the footer shows its scrim by it, and the clearance
  // below is worked out with it.
  const [overflows, setOverflows] = useState(false);
  // The inset keeps the end of the content clear of the footer. It goes back into the layout that
  // reports the overflow, so these two values depend on each other.
  const bottomInset = flowFooterClearance(useStableBottomInset(), useFontScale(), overflows);
  return (
    <>
      <AwardsPage
        title={t('app:profile.awards.title')}
        home="/profile"
        bottomInset={bottomInset}
        overflowSlack={ONBOARDING_CTA_SCRIM_RISE}
        onOverflowChange={setOverflows}
        overlay={
          <FlowFooter inset="px-5" showScrim={overflows}>
            <GlassPillButton
              variant="activity"
              label={t('app:profile.awards.next.cta')}
              testID="award-ladder-open"
              onPress={() => router.push('/profile/awards/ladder')}
            />
          </FlowFooter>
        }
      >
        {({ records, awards }, select) => (
          <View className="gap-6 px-5">
            <AwardPodium records={records} onSelect={selectRecord} />
            <AwardNextCard award={unearnedByProximity(awards)[0] ?? null} onSelect={select} />
            <AwardGrid awards={awards} onSelect={select} />
          </View>
        )}
      </AwardsPage>
      <RecordDrawer record={record} onClose={() => selectRecord(null)} />
    </>
  );
}
