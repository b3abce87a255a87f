/*
 * Shows the reasons behind a programme in a sheet that can be resized. Which parts appear depends
 * on the data: a programme the trainee brought gets remarks in place of the map of reasons, while
 * the weekly sets, the parked offer and the notes on effort each appear only when there is
 * something to show. The notes on effort are pinned as a footer, or move to the end of the
 * scrolled content when large text leaves little room.
 */
import { View } from 'react-native';
import { advisoryLabel } from '@/domain/program/import/importLabels';
import type { ShownStalePlanOffer } from '@/domain/program/offers/useStalePlanOffer';
import type { ProgramWhy } from '@/domain/program/view/programView';
import type { ProgramEffort } from '@/domain/program/view/reasons';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Panel } from '@/ui/kit/panel';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useIsCramped } from '@/ui/kit/text/textScale';
import { WeeklySetsCard } from '@/ui/plan/weeklySetsCard';
import { StalePlanBanner } from '../offers/stalePlanBanner';
import { whyBubbles } from './whyBubbles';
import { WhyMap } from './whyMap';

interface ProgramWhySheetProps {
  open: boolean;
  onClose: () => void;
  why: ProgramWhy;
  /** An offer of another programme that the trainee has put away. */
  parked: ShownStalePlanOffer | null;
}

/** Why the programme is as it is: the coach's reasons, or his remarks on what the trainee brought. */
export function ProgramWhySheet({ open, onClose, why, parked }: ProgramWhySheetProps) {
  // Missing reasons give an empty list as well, and the map is then left out instead of standing
  // there without bubbles.
  const bubbles = why.brought ? [] : whyBubbles(why.reasons);
  // Built once and placed in one of two spots, either the footer or the end of the scroll view, so
  // it can't show up twice. Without `why.effort` neither spot shows it.
  const howSetsAreDone = why.effort && <HowSetsAreDone effort={why.effort} />;
  // Pinned, it would leave the rest hardly any room.
  const isCramped = useIsCramped();
  // The scrolled content may grow to the full height and is centred in it, so a short list sits in
  // the middle while a long one scrolls as usual.
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('training:programWhy.title')}
      accessory={
        <Text className="text-muted-foreground text-sm">{t('training:programWhy.mindMapIntro')}</Text>
      }
      resizable
      initialSize="large"
      footer={isCramped ? undefined : howSetsAreDone}
      footerFade
    >
      <SheetScrollView contentContainerStyle={{ flexGrow: 1, justifyContent: 'center' }}>
        <View className="gap-6 pb-4" testID="program-why">
          {parked && <StalePlanBanner offer={parked} placement="sheet" />}
          {bubbles.length > 0 && <WhyMap bubbles={bubbles} />}
          {why.weeklySets && <WeeklySetsCard rows={why.weeklySets} />}
          {why.brought && <Remarks advisories={why.advisories} />}
          {isCramped && howSetsAreDone}
        </View>
      </SheetScrollView>
    </Sheet>
  );
}

/**
 * Stands in for the map when the programme was brought along. An empty list of advisories gets a
 * line of its own, so the card isn't left with only a title. The codes serve as keys, so each may
 * occur only once.
 */
function Remarks({ advisories }: Pick<ProgramWhy, 'advisories'>) {
  // Becomes part of the translation key, so `broughtBody` needs a text for each suffix the hook
  // can return.
  const suffix = useAddressSuffix();
  return (
    <>
      <Card className="gap-1 p-4">
        <Text className="font-sans-bold">{t('training:programWhy.broughtTitle')}</Text>
        <Text className="text-muted-foreground text-sm">{t(`training:programWhy.broughtBody${suffix}`)}</Text>
      </Card>
      <Card className="gap-2 p-4">
        <Text className="font-sans-bold">{t('training:programWhy.observationsTitle')}</Text>
        {advisories.length === 0 && (
          <Text className="text-muted-foreground text-sm">{t('training:programWhy.observationsNone')}</Text>
        )}
        {advisories.map((code) => (
          <View key={code} className="flex-row gap-2.5">
            <View className="mt-2 size-1.75 rounded-full bg-warning" />
            <Text className="min-w-0 flex-1 text-sm">{advisoryLabel(code)}</Text>
          </View>
        ))}
      </Card>
    </>
  );
}

/**
 * Either value may be missing. The separator needs both, so that a single line doesn't have a rule
 * hanging above or below it.
 */
const HowSetsAreDone = ({ effort: { effort, rest } }: { effort: ProgramEffort }) => (
  <Panel surfaceClassName="gap-2 p-4">
    <Text className="font-sans-bold text-sm">{t('training:programWhy.effortTitle')}</Text>
    {effort && <Line label={t('training:programWhy.effortLabel')} value={effort} />}
    {effort && rest && <CardSeparator />}
    {rest && <Line label={t('training:programWhy.restLabel')} value={rest} />}
  </Panel>
);

/**
 * The value takes the room that the label leaves, aligned to the end, and is cut off after two
 * lines.
 */
const Line = ({ label, value }: { label: string; value: string }) => (
  <View className="flex-row items-baseline gap-4">
    <Text className="text-muted-foreground text-sm">{label}</Text>
    <NumericText numberOfLines={2} className="min-w-0 flex-1 text-end text-sm">
      {value}
    </NumericText>
  </View>
);
