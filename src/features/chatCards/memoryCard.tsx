/*
 * Shows a remembered fact and lets the trainee keep, correct or forget it. While the fact is
 * active, its row opens a set of answers; once its status is anything else, the text is struck
 * through and a note tells what became of it. Corrections and removals go through useMemory, which
 * turns them into card actions and gives back the problem to show. The status comes in with the
 * memory prop, so the card itself never marks a fact as corrected or forgotten.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import type { AttachedMemory, ChatMemoryActionResult } from '@/contracts/chat/cards';
import { deviceToday, formatTraineeDate, type LocalDate } from '@/session/days/dates';
import { useToday } from '@/session/days/useToday';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { ExpandCaret } from '@/ui/chrome/expandCaret';
import { Button } from '@/ui/kit/press/button';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import { cardCalls } from './cardCalls';
import { CardFrame } from './cardFrame';
import { CardNote } from './cardNote';
import { MemorySheet } from './memorySheet';
import { useCardAction } from './useCardAction';

/** The coach's calendar: a fact keeps its date wherever the trainee travels. */
const HOME_TIME_ZONE = 'Asia/Jerusalem';

export function memorySavedLine(savedAt: string, today: LocalDate): string | null {
  // The day is taken in the home time zone, not the phone's: a fact saved at 22:30 UTC on a summer
  // evening belongs to the next day, as it is 01:30 there. An unreadable time gives null, and
  // Saved then draws nothing.
  const moment = new Date(savedAt);
  if (Number.isNaN(moment.getTime())) return null;
  return t('app:chatCards.memory.savedOn', {
    date: formatTraineeDate(deviceToday(HOME_TIME_ZONE, moment), today),
  });
}

/** What became of a fact by which the coach no longer goes. */
function outOfUseLine({ status, correctedTo }: AttachedMemory): string {
  // Any status but 'forgotten' is worded as a correction here, so the caller must have ruled out
  // 'active' first.
  if (status === 'forgotten') return t('app:chatCards.memory.forgotten');
  return correctedTo === null
    ? t('app:chatCards.memory.correctedShort')
    : t('app:chatCards.memory.correctedTo', { words: correctedTo });
}

/**
 * Keyed by the refusal code in the service's answer. 'not_saved' shares its sentence with a call
 * that failed outright.
 */
const REFUSALS = {
  unstorable: 'app:chatCards.memory.unstorable',
  duplicate: 'app:chatCards.memory.duplicate',
  not_active: 'app:chatCards.memory.notActive',
  not_found: 'app:chatCards.memory.notFound',
  not_saved: 'app:chatCards.sendFailed',
} as const;

/**
 * Without a refusal the falsy value itself is passed on, so act gets no text to show.
 */
const refusal = ({ refused }: ChatMemoryActionResult) => refused && t(REFUSALS[refused]);

/** Whoever told that they eat no fish is suggested none, for as long as that holds. */
const changes = ['foodPreference'] as const;

/** What can be done about a fact. */
export function useMemory(memoryId: string) {
  const call = useSessionObject(cardCalls);
  // Both actions go through this one useCardAction, so there is a single problem to show,
  // whichever of them ran into it.
  const { act, problem } = useCardAction();
  const correct = (words: string) =>
    act({
      name: 'correct',
      ...call('correctMemory', { memoryId, words }),
      refusal,
      failed: t('app:chatCards.sendFailed'),
      changes,
    });
  const forget = () =>
    act({
      name: 'forget',
      ...call('forgetMemory', { memoryId }),
      refusal,
      failed: t('app:chatCards.sendFailed'),
      changes,
    });
  return { correct, forget, problem };
}

/** A fact that the coach remembers. The trainee says whether it still holds. */
export function MemoryCard({ memory }: { memory: AttachedMemory }) {
  const { movement: today } = useToday();
  // These three live only as long as the card is mounted. Saying that the fact still holds sets
  // isKept and calls no service.
  const [isOpen, setIsOpen] = useState(false);
  const [isKept, setIsKept] = useState(false);
  const [isCorrecting, setIsCorrecting] = useState(false);
  const { memoryId, content, savedAt, status } = memory;
  const { correct, forget, problem } = useMemory(memoryId);
  // Gates the answers, the problem and the "kept" note together, so all three vanish as soon as
  // the status changes, even if isOpen or isKept is still true.
  const isActive = status === 'active';

  const askToForget = async () => {
    const isSure = await askToConfirm({
      title: t('app:chatCards.memory.forgetTitle'),
      body: t('app:chatCards.memory.forgetBody'),
      confirm: t('app:chatCards.memory.forget'),
    });
    // Nothing is sent unless the dialog was confirmed. The call isn't awaited here; a failure
    // comes back through problem.
    if (isSure) forget();
  };

  // Built once for both branches: inside the pressable row while the fact is active, bare
  // afterwards.
  const fact = (
    <View className="min-w-0 flex-1 gap-0.5">
      <Text
        className={isActive ? 'font-sans-semibold text-sm' : 'text-muted-foreground text-sm line-through'}
      >
        {content}
      </Text>
      <Saved>{memorySavedLine(savedAt, today)}</Saved>
    </View>
  );
  return (
    <CardFrame testID="memory-card" placement="below">
      {isActive ? (
        <PressRow
          accessibilityLabel={content}
          accessibilityState={{ expanded: isOpen }}
          onPress={() => setIsOpen(!isOpen)}
          className="flex-row items-center gap-2"
        >
          {fact}
          <ExpandCaret open={isOpen} />
        </PressRow>
      ) : (
        <>
          {fact}
          <CardNote tone="done" icon={CheckIcon}>
            {outOfUseLine(memory)}
          </CardNote>
        </>
      )}
      {isActive && problem && (
        <View className="flex-row items-center justify-between gap-2">
          <CardNote tone="failed">{problem.text}</CardNote>
          {problem.retry && <Answer onPress={problem.retry}>{t('common:actions.retry')}</Answer>}
        </View>
      )}
      {isActive && isKept && (
        <CardNote tone="done" icon={CheckIcon}>
          {t('app:chatCards.memory.kept')}
        </CardNote>
      )}
      {isActive && isOpen && (
        <View className="gap-2">
          <Text className="text-muted-foreground text-sm">{t('app:chatCards.memory.why')}</Text>
          <View className="flex-row flex-wrap gap-2">
            <Answer
              onPress={() => {
                // The note outlasts the closing of the row, and is still there if the row is
                // opened again.
                setIsKept(true);
                setIsOpen(false);
              }}
            >
              {t('app:chatCards.memory.stillTrue')}
            </Answer>
            <Answer testID="memory-changed" onPress={() => setIsCorrecting(true)}>
              {t('app:chatCards.memory.changed')}
            </Answer>
            <Answer testID="memory-forget" onPress={askToForget}>
              {t('app:chatCards.memory.forget')}
            </Answer>
          </View>
        </View>
      )}
      <MemorySheet
        open={isCorrecting}
        content={content}
        onClose={() => setIsCorrecting(false)}
        onCorrect={correct}
      />
    </CardFrame>
  );
}

/**
 * A null line returns null, so no empty Text takes up room under the fact.
 */
const Saved = ({ children }: { children: ReactNode }) =>
  children && <Text className="text-muted-foreground text-xs">{children}</Text>;

const Answer = (answer: { children: string; onPress: () => void; testID?: string }) => (
  <Button {...answer} variant="secondary" size="inline" />
);
