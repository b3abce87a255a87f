/*
 * Shows a title, a button that leads to the page with all awards, and the rail below. The negative
 * margin cancels a parent's margin of the same size, and the rail has that padding inside its
 * scrolled content: the first cell starts in line with the title, yet cells scroll out to the
 * edges. A parent with another margin would break this.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import type { JourneyAward } from '@/contracts/journey/journey';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { AwardRail } from './awardRail';

/** The awards as a part of a page with the usual margins; the rail runs from edge to edge. */
export function AwardsSection({ awards }: { awards: readonly JourneyAward[] }) {
  const router = useRouter();
  return (
    <View className="gap-1">
      <View className="flex-row items-center justify-between gap-3">
        <SectionTitle className="shrink pe-0">{t('app:profile.awards.railTitle')}</SectionTitle>
        <GlassPillButton
          label={t('app:profile.railAll')}
          accessibilityLabel={t('app:profile.awards.title')}
          testID="profile-awards-all"
          onPress={() => router.push('/profile/awards')}
        />
      </View>
      <View className="-mx-5">
        <AwardRail awards={awards} />
      </View>
    </View>
  );
}
