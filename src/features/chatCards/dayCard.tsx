/*
 * Shows a day's water and steps as two rows, and lets water be added while that day is still
 * today. DayCard decides which water row to mount: the past one reads only the card, while today's
 * follows the live total and opens a panel for adding. FigureRow gives both figures the same look,
 * and Logged confirms an amount that was written down, whether it came with the card or from the
 * panel.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { DropIcon } from 'phosphor-react-native/src/icons/Drop';
import { FootprintsIcon } from 'phosphor-react-native/src/icons/Footprints';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { type ReactNode, type Ref, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import type { DayCard as DayRecord } from '@/contracts/chat/messages';
import { useWater } from '@/domain/today/water/useWater';
import { useToday } from '@/session/days/useToday';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useReadingMove } from '@/ui/kit/useReadingPlace';
import { CardFrame } from './cardFrame';
import { CardNews } from './cardNews';
import { useWaterPanel, WaterPanel } from './waterPanel';

const inMl = (ml: number) => t('app:chatCards.day.ml', { amount: fmt(ml) });

/** The water and the steps of a day. Today's water can be added to. */
export function DayCard({ card }: { card: DayRecord }) {
  // The card's own isToday was fixed when it was made, so it is checked against the current day as
  // well. A card from yesterday turns into a past day without being fetched again.
  const { food: today } = useToday();
  // What was read yesterday still says that it is of today.
  const isToday = card.isToday && card.day >= today;
  // Two components rather than one with conditions, because only today's row needs the water
  // hooks. A card of a past day never mounts them.
  return (
    <CardFrame testID="day-card">
      {isToday ? <WaterOfToday card={card} /> : <WaterOfThatDay card={card} />}
      <CardSeparator />
      <StepsRow card={card} isToday={isToday} />
    </CardFrame>
  );
}

/**
 * Relies on the card alone, since the live water data is about today. The number of entries, not
 * the amount, decides between a figure and the words for none.
 */
const WaterOfThatDay = ({ card: { loggedWaterMl, waterEntries, logged } }: { card: DayRecord }) => (
  <>
    <FigureRow
      icon={DropIcon}
      tone="water"
      title={t('app:chatCards.day.waterThatDay')}
      value={waterEntries > 0 ? inMl(loggedWaterMl) : t('app:chatCards.day.waterNoneThatDay')}
    />
    {logged && <Logged amountMl={logged.amountMl} isPast />}
  </>
);

function WaterOfToday({ card }: { card: DayRecord }) {
  const { day, logged, loggedWaterMl, waterEntries } = card;
  const water = useWater({ receipt: false });
  const panel = useWaterPanel(water);

  // What the card itself knows, used until live data for its day is there. Without entries it
  // counts as 0, which the row shows as words rather than a figure.
  const known = waterEntries > 0 ? loggedWaterMl : 0;
  // The live total counts only if it is of the card's day. With 500 on the card and 750 live, the
  // row shows 750 when localDate matches; while loading, or once the live data has moved on to
  // another day, it shows 500.
  const total = water.data?.localDate === day ? water.data.totalMl : known;
  const isClosed = panel.state === 'closed';
  // An amount just logged through the panel comes before the one that arrived with the card, so
  // the confirmation tells of the latest addition.
  const loggedMl = panel.loggedMl ?? logged?.amountMl;
  /** What has come in place of the button that was pressed. */
  const next = useRef<ViewInstance>(null);
  // The ref always sits on exactly one element: the panel while it is open, the confirmation when
  // closed with an amount logged, and the add button when closed without one. A new state of the
  // row needs its own holder, or the ref would be empty after the change.
  useReadingMove(next, panel.state);
  return (
    <>
      <FigureRow
        icon={DropIcon}
        tone="water"
        title={t('app:chatCards.day.waterToday')}
        value={total > 0 ? inMl(total) : t('app:chatCards.day.waterNone')}
      >
        {isClosed && (
          <Button
            ref={loggedMl === undefined ? next : undefined}
            testID="day-card-add"
            variant="secondary"
            size="inline"
            icon={<Icon as={PlusIcon} preset="compact" weight="bold" />}
            accessibilityLabel={t('app:chatCards.day.addLabel')}
            onPress={panel.open}
          >
            {t('common:actions.add')}
          </Button>
        )}
      </FigureRow>
      {!isClosed && <WaterPanel ref={next} panel={panel} />}
      {isClosed && loggedMl !== undefined && <Logged ref={next} amountMl={loggedMl} />}
    </>
  );
}

function StepsRow({ card: { steps }, isToday }: { card: DayRecord; isToday: boolean }) {
  // Without steps the source is undefined and no caption is drawn. Any source other than 'device'
  // is captioned as entered by the user.
  const source = steps?.source;
  return (
    <FigureRow
      icon={FootprintsIcon}
      title={t(isToday ? 'app:chatCards.day.stepsToday' : 'app:chatCards.day.stepsThatDay')}
      value={steps ? fmt(steps.value) : t('app:chatCards.day.stepsNone')}
      caption={
        source && t(source === 'device' ? 'app:chatCards.day.stepsDevice' : 'app:chatCards.day.stepsUser')
      }
    />
  );
}

interface FigureRowProps {
  icon: Glyph;
  tone?: 'plain' | 'water';
  title: string;
  value: string;
  caption?: string | null;
  /** What can be done about it. */
  children?: ReactNode;
}

/**
 * The wrapper around the children is drawn only for a truthy child. Today's water passes false
 * while its panel is open, so no empty box is left at the end of the row.
 */
const FigureRow = ({ icon, tone = 'plain', title, value, caption, children }: FigureRowProps) => (
  <View className="flex-row flex-wrap items-center gap-3">
    <View
      className={cn(
        'size-9 items-center justify-center rounded-full',
        tone === 'water' ? 'bg-water-surface' : 'bg-muted',
      )}
    >
      <Icon
        as={icon}
        preset="field"
        weight="fill"
        className={tone === 'water' ? 'text-water-ink' : 'text-muted-foreground'}
      />
    </View>
    <View className="min-w-20 flex-1">
      <Text className="text-muted-foreground text-xs">{title}</Text>
      <NumericText className="font-sans-bold text-lg leading-6">{value}</NumericText>
      {caption && <Text className="text-muted-foreground text-xs">{caption}</Text>}
    </View>
    {/* On a line of its own where the words need the room. */}
    {children && <View className="ms-auto">{children}</View>}
  </View>
);

interface LoggedProps {
  ref?: Ref<ViewInstance>;
  amountMl: number;
  /** It stands on no other page any more. */
  isPast?: boolean;
}

/**
 * Only today's row passes a ref, as nothing on a past card can be pressed and replaced. isPast
 * also drops the line about the same entry.
 */
const Logged = ({ ref, amountMl, isPast = false }: LoggedProps) => (
  <CardNews
    ref={ref}
    testID="day-card-logged"
    className="flex-row items-center gap-2.5 rounded-xl bg-brand/8 px-3 py-2"
  >
    <View className="size-6 items-center justify-center rounded-full bg-brand">
      <Icon as={CheckIcon} size={13} weight="bold" className="text-brand-foreground" />
    </View>
    <View className="min-w-0 flex-1">
      <NumericText className="font-sans-semibold text-sm">
        {t('app:chatCards.day.logged', { amount: fmt(amountMl) })}
      </NumericText>
      {!isPast && <Text className="text-muted-foreground text-xs">{t('app:chatCards.day.sameEntry')}</Text>}
    </View>
  </CardNews>
);
