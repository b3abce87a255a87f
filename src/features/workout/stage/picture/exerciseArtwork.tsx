/*
 * Shows one exercise's picture in the card frame, as a single pressable with its badges laid on
 * top. Whether the exercise has a movement guide to open decides how the whole card behaves;
 * without one it is a plain image to screen readers and takes no presses. The badges let touches
 * through, so a press on any of them counts as one on the picture. The shade comes after the
 * picture and before the badges, and this order keeps it beneath their texts.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { memo } from 'react';
import { FadeIn } from 'react-native-reanimated';
import { MOVEMENT_COPY } from '@/domain/exercises/movementCopy';
import { hasMovementDoor } from '@/domain/exercises/movementGuide';
import type { FocusMember } from '@/domain/workout/focus/station';
import { useCardImage } from '@/features/exercises/cards/useCardImage';
import { isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { Pressable } from '@/ui/kit/press/pressable';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { CardBadge, CardFrame, CardShade, ON_CARD_TEXT } from './cardFrame';
import { EmptyArt, EmptyMark } from './emptyArt';

interface ExerciseArtworkProps {
  /**
   * `memo` compares by reference, so a new member object or a new `onHowTo` draws the card again
   * even if the contents are equal.
   */
  member: FocusMember;
  /** The set that is shown was logged. */
  logged: boolean;
  /** The exercise's place in the workout, counted from 1. */
  ordinal: number;
  /**
   * With a single exercise the position badge is left out; the third of five reads "3 / 5".
   */
  total: number;
  onHowTo: () => void;
}

/** The picture of an exercise, which opens how it is done. */
export const ExerciseArtwork = memo(function ExerciseArtwork({
  member: { name, guide },
  logged,
  ordinal,
  total,
  onHowTo,
}: ExerciseArtworkProps) {
  // Without a picture, the empty ground and its mark take its place.
  const picture = useCardImage(guide.media);
  // Role, hint, `disabled` and the how-to badge all hang on this one value, so that the card
  // doesn't promise a guide it cannot open.
  const opens = hasMovementDoor(guide);
  return (
    <CardFrame>
      <Pressable
        testID="focus-set-artwork-door"
        role={opens ? 'button' : 'img'}
        aria-label={name}
        accessibilityHint={opens ? MOVEMENT_COPY.openMovement : undefined}
        disabled={!opens}
        className="flex-1 active:opacity-90"
        onPress={onHowTo}
      >
        {picture ? (
          <BlurImage source={picture} className="absolute inset-0" />
        ) : (
          <>
            <EmptyArt />
            <EmptyMark />
          </>
        )}
        <CardShade height={70} strength={0.42} />
        {logged && <LoggedChip />}
        {opens && (
          <CardBadge testID="focus-set-howto" className="start-3 bottom-3">
            <Icon as={PlayIcon} preset="compact" weight="fill" className="text-session-fg" />
            <Text {...ON_CARD_TEXT} className="font-sans-semibold text-session-fg text-xs">
              {MOVEMENT_COPY.howTo}
            </Text>
          </CardBadge>
        )}
        {total > 1 && (
          <CardBadge decorative testID="focus-exercise-position" className="end-3 bottom-3">
            <BidiText {...ON_CARD_TEXT} className="text-session-fg text-xs">
              {isolateLtr(`${ordinal} / ${total}`)}
            </BidiText>
          </CardBadge>
        )}
      </Pressable>
    </CardFrame>
  );
});

/**
 * Made once, outside the component, so that renders share one animation.
 */
const COMES = FadeIn.duration(200);

/**
 * Mounted while the set shown is logged: the fade plays when it appears, and it goes without one.
 */
const LoggedChip = () => (
  <AnimatedView
    testID="focus-set-chip"
    entering={COMES}
    className="pointer-events-none absolute start-3 top-3 flex-row items-center gap-1.5 rounded-full bg-session-brand px-3 py-1.5"
  >
    <Icon as={CheckIcon} preset="status" weight="bold" className="text-session-on-brand" />
    <Text {...ON_CARD_TEXT} className="font-sans-bold text-session-on-brand text-sm">
      {t('training:session.focus.alreadyLogged')}
    </Text>
  </AnimatedView>
);
