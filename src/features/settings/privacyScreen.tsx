/*
 * Shows the privacy settings as one card of switches, once the bootstrap query has data. The
 * gallery and analytics rows get both their state and their setter from a hook of their own.
 * Measurement tracking differs: its state comes down from the bootstrap data and its change goes
 * out through the progress writes. The gallery row needs `mealGalleryAvailable()`, and the
 * tracking row a value in the bootstrap.
 */
import { ChartLineUpIcon } from 'phosphor-react-native/src/icons/ChartLineUp';
import { ImagesIcon } from 'phosphor-react-native/src/icons/Images';
import { RulerIcon } from 'phosphor-react-native/src/icons/Ruler';
import { mealGalleryAvailable, useMealGallerySetting } from '@/domain/meals/photos/mealGallery';
import { useProgressWrites } from '@/domain/progress/useProgressWrites';
import { useUsageAnalyticsSetting } from '@/domain/settings/useUsageAnalyticsSetting';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { Card } from '@/ui/kit/card';
import { QueryState } from '@/ui/kit/queryState';
import { withReadingText } from '@/ui/kit/text/textScale';
import { SettingsPage } from './settingsPage';
import { SettingsSwitchRow } from './settingsRow';

/** What the app keeps and sends, each of it with a switch. */
export const PrivacyScreen = withReadingText(() => {
  const { data, isPending, isError, isRefetchError, isRefetching, refetch } = useBootstrap();
  return (
    <SettingsPage title={t('app:settings.privacy')} busy={isRefetching} onRefresh={refetch}>
      <QueryState
        flush
        pending={isPending}
        error={isError}
        refetchError={isRefetchError}
        hasData={data !== undefined}
      >
        <Card>
          {mealGalleryAvailable() && <MealGalleryRow />}
          {data?.measurementTracking && (
            <MeasurementTrackingRow isOn={data.measurementTracking === 'active'} />
          )}
          <UsageAnalyticsRow />
        </Card>
      </QueryState>
    </SettingsPage>
  );
});

/**
 * A denial takes the place of the on or off note, whichever way the switch stands. It doesn't
 * disable the switch, which only loading does, so the trainee can try again.
 */
function MealGalleryRow() {
  const { enabled, loading, denied, setEnabled } = useMealGallerySetting();
  const kept = enabled ? t('app:settings.mealGalleryOn') : t('app:settings.mealGalleryOff');
  return (
    <SettingsSwitchRow
      testID="meal-gallery-switch"
      icon={ImagesIcon}
      label={t('app:settings.mealGallery')}
      note={denied ? t('app:settings.mealGalleryDenied') : kept}
      checked={enabled}
      disabled={loading}
      onCheckedChange={setEnabled}
    />
  );
}

/**
 * Keeps no state of its own: the switch moves when `isOn` changes, which is derived from the
 * bootstrap data. 'offered' and 'declined' both arrive here as false and look the same.
 */
function MeasurementTrackingRow({ isOn }: { isOn: boolean }) {
  const { setMeasurementTracking } = useProgressWrites();
  return (
    <SettingsSwitchRow
      testID="measurement-tracking-switch"
      icon={RulerIcon}
      label={t('app:settings.measurementTracking')}
      note={t(isOn ? 'app:settings.measurementTrackingOn' : 'app:settings.measurementTrackingOff')}
      checked={isOn}
      // The trainee has heard of a failure by then.
      onCheckedChange={(enabled) => void setMeasurementTracking({ enabled }).catch(() => {})}
    />
  );
}

/**
 * The note and the switch read the same `enabled`, so they can't disagree. There is no loading
 * state here, so the row can be pressed from the start.
 */
function UsageAnalyticsRow() {
  const { enabled, setEnabled } = useUsageAnalyticsSetting();
  return (
    <SettingsSwitchRow
      testID="usage-analytics-switch"
      icon={ChartLineUpIcon}
      label={t('app:settings.usageAnalytics')}
      note={t(enabled ? 'app:settings.usageAnalyticsOn' : 'app:settings.usageAnalyticsOff')}
      checked={enabled}
      onCheckedChange={setEnabled}
    />
  );
}
