/*
 * Joins the clock of a set to the full-stage cover. The phase of the clock chooses the main
 * button: idle offers to start, running and paused offer to finish, while the ring starts, pauses
 * and resumes. When `elsewhere` is given, the clock belongs to another set; the button and the
 * ring then both lead there, and the minute buttons go away.
 */
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { View } from 'react-native';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import type { PictureSource } from '@/ui/kit/image/blurImage';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { StageCover } from './stageCover';
import { TimerRing } from './timerRing';
import { useSetTimer } from './useSetTimer';

interface TimedCardProps {
  testID: string;
  /**
   * Ties the card to its clock. With a new key the card no longer finds the running clock as its
   * own and is idle again.
   */
  rowKey: string;
  /**
   * Sets the length of a new clock only; one that is already held under this key goes by its own
   * target.
   */
  targetSeconds: number;
  /** Its clock outlives the app. */
  isKept?: boolean;
  picture: PictureSource | null;
  isTall?: boolean;
  eyebrow: string;
  name: string;
  /** The button says only that it skips. */
  skipLabel: string;
  /** What to do where the clock runs for another set, which has to end first. */
  elsewhere?: (() => void) | null;
  /** Hears that the clock begins. */
  onStart?: () => void;
  /**
   * Comes from the main button, but also without a press when the time runs out.
   */
  onDone: (seconds: number) => void;
  onSkip: () => void;
}

/** A set that is done against the clock, and is logged with the time that was worked. */
export function TimedCard({ elsewhere, skipLabel, onStart, onSkip, ...card }: TimedCardProps) {
  const { testID, rowKey, picture, isTall, eyebrow, name } = card;
  const clock = useSetTimer(card);
  const { phase, finish, byMinute } = clock;
  // Only the touch that leaves idle is told to onStart; pausing and resuming are not.
  const toggle = () => {
    if (phase === 'idle') onStart?.();
    clock.toggle();
  };
  // `elsewhere` has to be asked first: while another set holds the clock this card's own phase is
  // idle, and a start from here would replace the clock that runs.
  const main = elsewhere
    ? { label: t('training:session.focus.timerGoThere'), testID: 'focus-timer-elsewhere', onPress: elsewhere }
    : phase === 'idle'
      ? {
          label: SESSION_COPY.startConfirmCta,
          accessibilityLabel: t('training:session.focus.warmupStartLabel'),
          testID: 'focus-timer-start',
          onPress: toggle,
        }
      : {
          label: t('training:session.focus.warmupDone'),
          accessibilityLabel: t('training:session.focus.warmupDoneLabel'),
          testID: 'focus-timer-done',
          onPress: finish,
        };
  // The test ID of the main button is part of `says`, so a row "run" goes from "run
  // focus-timer-start" to "run focus-timer-done" and the cover knows the two presses apart.
  return (
    <StageCover
      testID={testID}
      says={`${rowKey} ${main.testID}`}
      picture={picture}
      isTall={isTall}
      eyebrow={eyebrow}
      name={name}
      note={t(elsewhere ? 'training:session.focus.timerElsewhere' : 'training:session.focus.warmupAutoNext')}
      aside={
        !elsewhere && (
          <View className="flex-row gap-2">
            <MinuteButton
              label={t('training:session.focus.timerShorten')}
              icon={MinusIcon}
              onPress={() => byMinute(-1)}
            />
            <MinuteButton
              label={t('training:session.focus.timerExtend')}
              icon={PlusIcon}
              onPress={() => byMinute(1)}
            />
          </View>
        )
      }
      renderRing={(size) => <TimerRing {...clock} toggle={elsewhere ?? toggle} size={size} />}
      skip={{
        label: SESSION_COPY.restSkip,
        accessibilityLabel: skipLabel,
        testID: 'focus-timer-skip',
        onPress() {
          // Dropping empties the shared clock whoever it belongs to, so it is left alone while
          // another set is being timed.
          if (!elsewhere) clock.drop();
          onSkip();
        },
      }}
      main={main}
    />
  );
}

interface MinuteButtonProps {
  label: string;
  icon: typeof PlusIcon;
  onPress: () => void;
}

/**
 * Knows nothing of the direction, which the card binds as 1 or -1. It works before the start as
 * well: 90 seconds and one press of plus make 150, and the clock stays idle.
 */
const MinuteButton = ({ label, icon, onPress }: MinuteButtonProps) => (
  <GlassIconButton
    size={44}
    accessibilityLabel={label}
    fallbackIcon={<Icon as={icon} preset="navigation" weight="bold" className="text-session-fg" />}
    onPress={onPress}
  />
);
