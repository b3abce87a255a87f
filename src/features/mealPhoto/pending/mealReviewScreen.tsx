/*
 * Shows either the reading of a kept draft or the reason why it can't be shown yet.
 * usePendingMealReview opens the draft and reports a status; at ready the screen hands over to the
 * reading prop, and until then it shows a refreshable page with a way back to the journal. The
 * hook is held back until the bootstrap data is there.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { QueryState } from '@/ui/kit/queryState';
import { StateMessage } from '@/ui/kit/stateMessage';
import { type PendingStatus, usePendingMealReview } from './usePendingMealReview';

interface MealReviewScreenProps {
  /**
   * May be missing; the hook then reports the draft as unavailable without asking the service.
   */
  draftId?: string;
  /** The reading, once the draft is open. */
  reading: (onNewPhoto: () => void) => ReactNode;
}

/** A meal that waited for the trainee to look it over. */
export function MealReviewScreen({ draftId, reading }: MealReviewScreenProps) {
  const bootstrap = useBootstrap();
  // While the second argument is false the hook opens nothing and reports loading. A failed
  // bootstrap would look like endless loading, so its error is also passed to QueryState below.
  const { status, otherName, reload, leave, backToJournal } = usePendingMealReview(
    draftId,
    bootstrap.data !== undefined,
  );
  const bottom = useStableBottomInset();
  // What the reading calls for a new photo is leave here, so it ends this page.
  if (status === 'ready') return <View className="flex-1 bg-background">{reading(leave)}</View>;
  return (
    <ScreenLayout
      headerless
      growContent
      ambient="nutrition"
      onRefresh={async () => {
        // The bootstrap comes first, because the hook needs its data; reload then asks for the
        // draft again.
        await bootstrap.refetch();
        reload();
      }}
      dock={
        <View className="px-5" style={{ paddingBottom: bottom + 12 }}>
          <GlassPillButton
            variant="activity"
            label={t('app:nutrition.backToJournal')}
            onPress={backToJournal}
          />
        </View>
      }
    >
      <View className="grow justify-center">
        <QueryState
          pending={status === 'loading'}
          hasData={false}
          error={bootstrap.isError || status === 'error'}
        >
          <WhyNot status={status} otherName={otherName} />
        </QueryState>
      </View>
    </ScreenLayout>
  );
}

/**
 * Words for a draft that didn't open. Anything but busy gets the general message.
 */
function WhyNot({ status, otherName }: { status: PendingStatus; otherName?: string }) {
  if (status !== 'busy') {
    return (
      <StateMessage
        tone="needs-you"
        title={t('app:nutrition.pending.unavailableTitle')}
        body={t('app:nutrition.pending.unavailableBody')}
      />
    );
  }
  // The name is missing when the other meal has none, or is in a phase that otherMealName doesn't
  // read.
  return (
    <StateMessage
      tone="needs-you"
      title={
        otherName
          ? t('app:nutrition.pending.busyTitleNamed', { name: otherName })
          : t('app:nutrition.pending.busyTitle')
      }
      body={t('app:nutrition.pending.busyBody')}
    />
  );
}
