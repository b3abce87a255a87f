/*
 * Runs a measuring round in a sheet, one site at a time, and ends in a summary from which it is
 * saved. The whole round is a single state value: the parts below receive it, build the next one
 * with the domain functions and hand it back through `onChange`. Whether there is a current site
 * decides between the site's view and the summary. The guide opens as a second sheet with its own
 * open flag. Only the summary's button passes the measured values on.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { View } from 'react-native';
import {
  formatTenth,
  MEASUREMENT_LIMITS,
  MEASUREMENT_ROUND_SITES,
  MEASUREMENT_SITE_LABELS,
  measurementStartFor,
  type ProgressEntrySeeds,
  type RoundSite,
} from '@/domain/progress/bodyEntries';
import {
  adjustRoundSite,
  commitRoundSite,
  currentRoundSite,
  goToRoundSite,
  type MeasurementRoundState,
  type RoundWrite,
  roundSiteValue,
  roundWrites,
  skipRoundSite,
  startMeasurementRound,
} from '@/domain/progress/round';
import { t } from '@/session/i18n/t';
import { mayLeaveUnsaved } from '@/session/shell/mayLeaveUnsaved';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { useSinglePress } from '@/ui/kit/press/useSinglePress';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useFreshOnOpen } from '@/ui/kit/sheets/useFreshOnOpen';
import { Stepper } from '@/ui/kit/stepper';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';
import { MeasurementDeltaLine } from './measurementDeltaLine';
import { MEASUREMENT_GUIDE, MeasurementGuideSheet } from './measurementGuideSheet';
import { MeasurementRoundProgress } from './measurementRoundProgress';
import { MeasurementRoundSummary } from './measurementRoundSummary';

interface MeasurementRoundSheetProps {
  open: boolean;
  /**
   * Feeds the figure a site's stepper starts from and the earlier value its change is measured
   * against.
   */
  seeds: ProgressEntrySeeds;
  onClose: () => void;
  /** Takes what was measured, all of it together. */
  onSave: (writes: RoundWrite[]) => void;
}

/** Leads the tape around the body, one site after the other. Closed before its end, a round leaves nothing. */
export function MeasurementRoundSheet({ open, seeds, onClose, onSave }: MeasurementRoundSheetProps) {
  // The round and the guide's flag both go through `useFreshOnOpen` with `open`, so neither is
  // tied merely to the first mount as plain state would be.
  const [round, setRound] = useFreshOnOpen(open, startMeasurementRound);
  const [guideOpen, setGuideOpen] = useFreshOnOpen(open, () => false);
  // Without a current site the round has reached its summary.
  const current = currentRoundSite(round);
  // The guide sheet needs a site even when it is closed, but the summary has no current one. The
  // last site shown steps in, and the first of the round where there is none yet.
  const guided = useLastShown(current ?? null) ?? MEASUREMENT_ROUND_SITES[0];
  // Worked out afresh from the round on every render. Its length decides three things: whether
  // closing asks first, what the summary's button says, and whether anything is saved.
  const writes = roundWrites(round);

  /** A careless touch must not cost a whole way around the body with the tape. */
  async function requestClose() {
    // With nothing measured the sheet closes without a question. Otherwise it closes only if
    // `mayLeaveUnsaved` resolves to a yes; on a no, the round stays as it is.
    if (writes.length === 0 || (await mayLeaveUnsaved())) onClose();
  }

  // Title, subtitle, footer and content each branch on `current`, so a change to one branch
  // usually concerns the others. The index counts from zero, hence the + 1 in the subtitle: index
  // 0 reads as the first site.
  return (
    <>
      <Sheet
        open={open}
        onClose={requestClose}
        title={current ? MEASUREMENT_SITE_LABELS[current] : t('app:progress.measurement.round.summary.title')}
        subtitle={
          current
            ? t('app:progress.measurement.round.subtitle', {
                index: round.index + 1,
                total: MEASUREMENT_ROUND_SITES.length,
                how: t(MEASUREMENT_GUIDE[current].how),
              })
            : t('app:progress.measurement.round.summary.subtitle')
        }
        footer={
          current ? (
            <SiteFooter round={round} site={current} seeds={seeds} onChange={setRound} />
          ) : (
            <GlassPillButton
              testID="round-save"
              variant="activity"
              tone="brand"
              label={t(
                writes.length
                  ? 'app:progress.measurement.round.summary.confirm'
                  : 'app:progress.measurement.round.summary.nothing',
              )}
              onPress={() => {
                // Hands over all values in one call before closing. The button calls `onClose`
                // directly rather than `requestClose`, so nobody is asked about unsaved values
                // just after saving them.
                if (writes.length) onSave(writes);
                onClose();
              }}
            />
          )
        }
      >
        <SheetScrollView>
          {current ? (
            <Site
              round={round}
              site={current}
              seeds={seeds}
              onChange={setRound}
              onGuide={() => setGuideOpen(true)}
            />
          ) : (
            <MeasurementRoundSummary
              round={round}
              seeds={seeds}
              onSelect={(place) => setRound(goToRoundSite(round, place))}
            />
          )}
        </SheetScrollView>
      </Sheet>
      {guided && (
        <MeasurementGuideSheet open={open && guideOpen} site={guided} onClose={() => setGuideOpen(false)} />
      )}
    </>
  );
}

/**
 * Shared by the site's content and its footer. `onChange` takes a finished round, not an updater,
 * so each handler builds on the round of its own render.
 */
interface SiteProps {
  round: MeasurementRoundState;
  site: RoundSite;
  seeds: ProgressEntrySeeds;
  onChange: (round: MeasurementRoundState) => void;
}

function Site({ round, site, seeds, onChange, onGuide }: SiteProps & { onGuide: () => void }) {
  // The footer asks for the start with the same arguments, so the stepper and the commit work from
  // one figure.
  const start = measurementStartFor(site, seeds);
  // The stepper reports the new figure, but `adjustRoundSite` wants the step. So the handler
  // passes `next - value`: from 80 to 81 that is 1. `value` therefore has to be the very figure
  // the stepper shows.
  const value = roundSiteValue(round, site, start);
  return (
    <View className="gap-5 py-2">
      <MeasurementRoundProgress round={round} onSelect={(place) => onChange(goToRoundSite(round, place))} />
      <Stepper
        // A figure doesn't roll from one site to the next.
        key={site}
        testID="round-value"
        value={value}
        onValueChange={(next) => onChange(adjustRoundSite(round, site, next - value, start))}
        {...MEASUREMENT_LIMITS}
        format={formatTenth}
        label={t('common:units.cm')}
        incrementAccessibilityLabel={t('app:progress.measurement.round.increment')}
        decrementAccessibilityLabel={t('app:progress.measurement.round.decrement')}
      />
      <MeasurementDeltaLine key={`change-${site}`} previous={seeds.sites[site]?.value} value={value} />
      <Pressable
        role="button"
        className="min-h-12 flex-row items-center gap-3 rounded-xl border border-brand/20 bg-brand/5 px-4 py-2 active:opacity-60"
        onPress={onGuide}
      >
        <Icon as={QuestionIcon} preset="field" weight="bold" className="text-brand" />
        <Text className="min-w-0 flex-1 font-sans-medium text-sm">{guideTitle(site)}</Text>
        <Icon as={CaretLeftIcon} preset="compact" className="text-muted-foreground" />
      </Pressable>
    </View>
  );
}

/**
 * Uses the same text as the title of the guide sheet, so the row reads like the sheet it opens.
 */
const guideTitle = (site: RoundSite) =>
  t('app:progress.measurement.round.guide.title', { site: MEASUREMENT_SITE_LABELS[site] });

function SiteFooter({ round, site, seeds, onChange }: SiteProps) {
  // Changes only the label. The last site is committed like the others, and the summary follows
  // once the round has no current site.
  const isLast = round.index === MEASUREMENT_ROUND_SITES.length - 1;
  // Next and skip share one guard, tied to the site. Without it a quick second press could land on
  // the following site and commit or skip it unseen.
  const once = useSinglePress(site);
  return (
    <View className="gap-1">
      <GlassPillButton
        testID="round-next"
        variant="activity"
        tone="brand"
        label={t(isLast ? 'app:progress.measurement.round.finish' : 'app:progress.measurement.round.next')}
        onPress={once(() => onChange(commitRoundSite(round, site, measurementStartFor(site, seeds))))}
      />
      <Button
        testID="round-skip"
        variant="muted"
        size="text"
        className="self-center"
        onPress={once(() => onChange(skipRoundSite(round, site)))}
      >
        {t('app:progress.measurement.round.skip')}
      </Button>
    </View>
  );
}
