/*
 * Lists what was done today under a heading, one ToneRow for each entry. The kind of an entry
 * picks its colour and icon, its minutes and detail become the line under the title, and a press
 * leads to the recap where there is one.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { View } from 'react-native';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { SectionTitle } from '@/ui/kit/text/sectionTitle';
import { TONES } from '@/ui/scene/tones';
import type { LobbyLogEntry } from '../model/lobbyLog';
import { ToneRow } from './toneRow';

/**
 * Spread straight into ToneRow, so the fields have to be named like its props.
 */
const LOOKS = {
  walk: { tone: TONES.walk, icon: PersonSimpleWalkIcon },
  workout: { tone: TONES.done, icon: BarbellIcon },
  extra: { tone: TONES.neutral, icon: PersonSimpleRunIcon },
};

/**
 * Zero gives null just as a missing value does, so no row claims 0 minutes; ToneRow drops the
 * null. For 45, count chooses the plural form and amount is the number as written.
 */
export const minutesText = (minutes: number | null | undefined): string | null =>
  minutes ? t('app:workout.minutesValue', { amount: fmt(minutes), count: minutes }) : null;

interface LogRowProps {
  entry: LobbyLogEntry;
  /**
   * Without it no row can be pressed, not even one with a recap.
   */
  onOpenRecap?: (sessionId: string) => void;
}

/** Something that was done today. What was recorded here opens its recap. */
export function LogRow({ entry, onOpenRecap }: LogRowProps) {
  // Constants, so the check on recapSessionId still holds for the type inside the press handler.
  const { kind, title, time, minutes, detail, recapSessionId } = entry;
  return (
    <ToneRow
      testID={`lobby-log-${kind}`}
      {...LOOKS[kind]}
      title={title}
      time={time}
      lines={[minutesText(minutes), detail]}
      onPress={recapSessionId && onOpenRecap ? () => onOpenRecap(recapSessionId) : undefined}
    >
      {kind === 'extra' && (
        <View className="absolute -end-1 -top-1 size-4.5 items-center justify-center rounded-full border-2 border-card bg-brand">
          <Icon as={PlusIcon} size={10} weight="bold" className="text-brand-foreground" />
        </View>
      )}
    </ToneRow>
  );
}

interface LobbyLogProps {
  entries: readonly LobbyLogEntry[];
  onOpenRecap: (sessionId: string) => void;
}

/**
 * The heading stands even over an empty list, so whether to show the log at all is up to the
 * caller.
 */
export const LobbyLog = ({ entries, onOpenRecap }: LobbyLogProps) => (
  <View testID="lobby-log" className="gap-2">
    <SectionTitle large>{t('pages:workouts.lobby.logTitle')}</SectionTitle>
    {entries.map((entry) => (
      <LogRow key={entry.id} entry={entry} onOpenRecap={onOpenRecap} />
    ))}
  </View>
);
