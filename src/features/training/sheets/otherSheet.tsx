/*
 * Lists sessions of the week to pick one from, each with its title, its length and, if it has one,
 * the day since which it has been open. A press hands the whole session to `onPick`; the list
 * itself keeps no state. Whether it is open depends on `sessions` alone, so the parent has to set
 * that to null after a pick or a close.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { View } from 'react-native';
import type { SessionRef } from '@/domain/program/week/weekDays';
import { t } from '@/session/i18n/t';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useLastShown } from '@/ui/kit/useLastShown';
import { TONES } from '@/ui/scene/tones';
import { minutesText } from '../controls/lobbyLog';
import { ToneRow } from '../controls/toneRow';

interface LobbyOtherSheetProps {
  /** null closes it. */
  sessions: readonly SessionRef[] | null;
  onPick: (session: SessionRef) => void;
  onClose: () => void;
}

/** The sessions of the week that are still open. */
export function LobbyOtherSheet({ sessions, onPick, onClose }: LobbyOtherSheetProps) {
  // The rows come from `shown` and `open` from `sessions`. An empty array is not null: it opens
  // the sheet without rows.
  const shown = useLastShown(sessions);
  return (
    <Sheet
      open={sessions !== null}
      onClose={onClose}
      initialSize="fit"
      title={t('pages:workouts.lobby.otherTitle')}
      subtitle={t('pages:workouts.lobby.otherSubtitle')}
      footer={
        <GlassPillButton
          variant="activity"
          testID="lobby-other-close"
          label={t('ui:sheet.close')}
          onPress={onClose}
        />
      }
    >
      <SheetScrollView>
        <View testID="lobby-other-sheet" className="gap-2 pb-2">
          {shown?.map((session) => (
            <ToneRow
              key={session.index}
              testID={`lobby-other-${session.index}`}
              tone={TONES.workout}
              icon={BarbellIcon}
              title={session.title}
              lines={[
                session.day && t('pages:workouts.lobby.openSince', { day: session.day }),
                minutesText(session.minutes),
              ]}
              onPress={() => onPick(session)}
            />
          ))}
        </View>
      </SheetScrollView>
    </Sheet>
  );
}
