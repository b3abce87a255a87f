/*
 * Lets a session of the week be given another day or be skipped. `moving` opens the sheet and
 * names the session; from it and the week come the rows, and the first free day counts as selected
 * until another row is pressed. A press on a row changes only the selection held here, and the
 * footer hands the selected day to `onMove` or calls `onSkip`. What follows from either is up to
 * the parent, and the sheet counts as open until `moving` is null.
 */
import { CalendarSlashIcon } from 'phosphor-react-native/src/icons/CalendarSlash';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { useState } from 'react';
import { View } from 'react-native';
import type { LobbyWeekDay, LobbyWeekSession } from '@/domain/program/week/weekDays';
import { isolateName } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { useLastShown } from '@/ui/kit/useLastShown';
import { LobbyPill } from '@/ui/scene/lobbyPill';
import { TONES } from '@/ui/scene/tones';
import { lobbyMoveDays, type MoveDay } from './moveDays';

/** The session whose new day is being chosen. */
export interface Moving {
  /**
   * `index` keeps the session's own day out of the list, `title` goes into the texts, and `before`
   * takes the skip button away.
   */
  session: Pick<LobbyWeekSession, 'index' | 'title' | 'before'>;
  /** The trainee was about to skip it. */
  fromSkip: boolean;
}

interface LobbyMoveSheetProps {
  /**
   * Null closes the sheet.
   */
  moving: Moving | null;
  /** The current one. */
  week: readonly LobbyWeekDay[];
  /**
   * Gets a free day only, since the selection is drawn from days whose `taken` is null.
   */
  onMove: (day: MoveDay) => void;
  onSkip: () => void;
  onClose: () => void;
}

/** Finds a session another day of its week, or skips it, unless its day was before the programme. */
export function LobbyMoveSheet({ moving, week, onMove, onSkip, onClose }: LobbyMoveSheetProps) {
  // The content reads `shown`, while `open` follows `moving`, so the two are separate from the
  // moment `moving` turns null.
  const shown = useLastShown(moving);
  // Names one opening of the sheet by session and by way in: session 1 that was about to be
  // skipped gives "1|true".
  const key = shown ? `${shown.session.index}|${shown.fromSkip}` : '';
  // The choice carries the key under which it was made, so one made for another session simply
  // stops counting and needs no reset. An index of -1 matches no day.
  const [choice, choose] = useState({ key, index: -1 });

  const title = isolateName(shown?.session.title ?? '');
  const days = shown ? lobbyMoveDays(week, shown.session) : [];
  // Taken days stay in the list as disabled rows, but can't be selected.
  const free = days.filter(({ taken }) => taken === null);
  // The choice is looked up among the free days at each render. If Thursday was chosen and a new
  // `week` shows it taken or past, `find` gives undefined and the selection falls back to the
  // first free day.
  const chosen = choice.key === key ? free.find(({ index }) => index === choice.index) : undefined;
  // Undefined when no day is free. The move button is then gone, and skipping gets the larger,
  // more prominent button.
  const selected = chosen ?? free[0];
  return (
    <Sheet
      open={moving !== null}
      onClose={onClose}
      initialSize="fit"
      title={t('pages:workouts.lobby.moveTitle')}
      subtitle={subtitleOf(title, free.length > 0, shown?.fromSkip ?? false)}
      footer={
        <View className="gap-2">
          {selected && (
            <LobbyPill
              ground="page"
              testID="lobby-move-go"
              content={{
                title: t('pages:workouts.lobby.moveGo', { day: selected.name }),
                detail: t('pages:workouts.lobby.moveGoDetail', { title, date: selected.date }),
                mark: 'caret',
              }}
              onPress={() => onMove(selected)}
            />
          )}
          {!shown?.session.before && (
            <Button
              testID="lobby-move-skip"
              variant={selected ? 'muted' : 'secondary'}
              size={selected ? 'compact' : 'default'}
              icon={<Icon as={CalendarSlashIcon} preset="compact" weight="bold" />}
              onPress={() => {
                impactLight();
                onSkip();
              }}
            >
              {t('pages:workouts.lobby.moveSkip')}
            </Button>
          )}
        </View>
      }
    >
      <SheetScrollView>
        <View testID="lobby-move-sheet" role="radiogroup" className="gap-2 pb-2">
          {days.map((day) => (
            <DayRow
              key={day.index}
              day={day}
              selected={day.index === selected?.index}
              onPress={() => choose({ key, index: day.index })}
            />
          ))}
        </View>
      </SheetScrollView>
    </Sheet>
  );
}

/**
 * A week without a free day comes first: its subtitle is used even if the trainee was about to
 * skip.
 */
function subtitleOf(title: string, hasFreeDay: boolean, fromSkip: boolean): string {
  if (!hasFreeDay) return t('pages:workouts.lobby.moveSubtitleFull', { title });
  return t(fromSkip ? 'pages:workouts.lobby.moveSubtitleFromSkip' : 'pages:workouts.lobby.moveSubtitle', {
    title,
  });
}

interface DayRowProps {
  day: MoveDay;
  selected: boolean;
  onPress: () => void;
}

/**
 * One radio row. A taken day can't be pressed and shows the title of the session that has it. The
 * selected row shows a check mark where the state stood, but the spoken label keeps name, date and
 * state in both cases.
 */
function DayRow({ day: { index, name, date, taken }, selected, onPress }: DayRowProps) {
  const { tint, ring, solid, ink } = TONES.workout;
  const state = taken ? isolateName(taken) : t('pages:workouts.lobby.moveFree');
  return (
    <Pressable
      testID={`lobby-move-day-${index}`}
      role="radio"
      aria-checked={selected}
      aria-label={[name, date, state].join(', ')}
      disabled={taken !== null}
      className={cn(
        'min-h-13 flex-row items-center gap-3 rounded-card border-2 px-4 py-2 active:opacity-80',
        selected ? cn(tint, ring) : 'border-transparent bg-foreground/5',
      )}
      onPress={() => {
        impactLight();
        onPress();
      }}
    >
      <Text className={cn('min-w-0 flex-1 font-sans-semibold', taken && 'text-muted-foreground')}>
        {`${name}, ${date}`}
      </Text>
      {selected ? (
        <View className={cn('size-6 items-center justify-center rounded-full', solid)}>
          <Icon as={CheckIcon} size={14} weight="bold" className={ink} />
        </View>
      ) : (
        <Text numberOfLines={1} className="max-w-[45%] text-muted-foreground text-sm">
          {state}
        </Text>
      )}
    </Pressable>
  );
}
