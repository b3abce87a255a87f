/*
 * Draws the talk as a chat: questions on one side, answers on the other, and the replies to the
 * current question below. It keeps no answers; everything follows from `talk`, and presses go back
 * through the callbacks. Which lines are there depends on how far the talk has come, while the
 * replies follow the shown step. So when an earlier answer is reopened, the later lines stay and
 * only the replies change. Each step has its own key, so a change of step takes the old replies
 * out and brings new ones in.
 */
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { type ReactNode, type Ref, useRef, useState } from 'react';
import { type TextInstance, View } from 'react-native';
import { FadeIn, FadeInDown, FadeInLeft, FadeInRight, FadeOut, ZoomIn } from 'react-native-reanimated';
import { MEAL_FULLNESS, MEAL_PORTION_FRACTIONS, MEAL_RATING } from '@/contracts/nutrition/limits';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { UmoFace } from '@/ui/kit/image/umoFigure';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { useReadingMove } from '@/ui/kit/useReadingPlace';
import { portionWord } from './portionWord';
import { MealRatingFaces, RATING_LABELS, UmoRatingFace } from './ratingFaces';
import { type Answerable, hasPassed, type RatingTalk, shownStep, toldPortion } from './ratingTalk';

interface RatingTranscriptProps {
  talk: RatingTalk;
  /**
   * Carries just the field that was answered; `answered` leaves the others as they are, so a
   * changed rating doesn't clear the fullness.
   */
  onAnswer: (answer: Partial<Pick<RatingTalk, 'rating' | 'fullness' | 'portion'>>) => void;
  /**
   * While an answer is reopened, this keeps it and goes back to where the talk was.
   */
  onSkip: () => void;
  /**
   * Gets only steps that the talk has passed, since an answer has to be on the page to be pressed.
   */
  onReopen: (step: Answerable) => void;
}

/**
 * From the stored values to the names in the text keys, which differ for `too_full`.
 */
const FULLNESS_WORDS = { hungry: 'hungry', satisfied: 'satisfied', too_full: 'tooFull' } as const;

/** What was asked and answered so far, and what can be answered now. */
export function RatingTranscript({ talk, onAnswer, onSkip, onReopen }: RatingTranscriptProps) {
  const { rating, fullness, reopened } = talk;
  const address = useAddressSuffix();
  // The suffix ends the key, so each fullness needs a text for each form of address.
  const fullnessWord = (value: (typeof MEAL_FULLNESS)[number]) =>
    t(`app:loggedMeal.feeling.fullness.${FULLNESS_WORDS[value]}${address}`);
  const step = shownStep(talk);
  // The step at which this was mounted, never updated. Its replies appear without an entrance, as
  // nothing has been answered yet to lead to them.
  const [first] = useState(step);
  // Falls back to the stored portion unless that is 1. A skipped question thus shows a half if 0.5
  // was stored, and the word for skipping if the whole meal was.
  const portion = toldPortion(talk);
  /** The answers that were just pressed have gone: screen readers go on at what is asked now. */
  const asked = useRef<TextInstance>(null);
  useReadingMove(asked, step);
  // One line at a time gets the ref, that of the shown step. With the rating reopened at the end
  // of the talk, it moves from the thanks back to the opening question.
  const askedIn = (of: typeof step) => (of === step ? asked : undefined);
  // Called as a function, not used as a component: a component made here would be a new one on
  // each render, and the answers would mount and come in again each time.
  const mine = (of: Answerable, said: ReactNode) => (
    <MyAnswer editing={reopened === of} onEdit={() => onReopen(of)}>
      {said}
    </MyAnswer>
  );
  const skip = t('app:loggedMeal.feeling.chat.skip');
  return (
    <View className="gap-3">
      <UmoLine ref={askedIn('rate')} opens says={t('app:loggedMeal.feeling.chat.ask')} />
      {rating && (
        <>
          {mine(
            'rate',
            <>
              <UmoRatingFace rating={rating} size="bubble" />
              <AnswerText>{t(RATING_LABELS[rating])}</AnswerText>
            </>,
          )}
          <UmoLine
            ref={askedIn('fullness')}
            says={`${t(`app:loggedMeal.feeling.chat.reaction.${rating}`)} ${t('app:loggedMeal.feeling.chat.askFullness')}`}
          />
        </>
      )}
      {hasPassed(talk, 'fullness') && (
        <>
          {mine('fullness', <AnswerText>{fullness ? fullnessWord(fullness) : skip}</AnswerText>)}
          <UmoLine ref={askedIn('portion')} says={t('app:loggedMeal.feeling.chat.askPortion')} />
        </>
      )}
      {hasPassed(talk, 'portion') && (
        <>
          {mine('portion', <AnswerText>{portion ? t(portionWord(portion)) : skip}</AnswerText>)}
          <UmoLine ref={askedIn('done')} says={t('app:loggedMeal.feeling.chat.thanks')} />
        </>
      )}
      <Replies key={step} back={reopened !== null} arrives={step !== first}>
        {step === 'rate' && (
          <MealRatingFaces
            values={MEAL_RATING}
            selected={reopened ? rating : null}
            onPick={(value) => onAnswer({ rating: value })}
          />
        )}
        {step === 'fullness' && (
          <ReplyChips
            options={MEAL_FULLNESS.map((value) => ({ value, label: fullnessWord(value) }))}
            selected={reopened && fullness}
            onPick={(value) => onAnswer({ fullness: value })}
            onSkip={onSkip}
          />
        )}
        {step === 'portion' && (
          <ReplyChips
            options={MEAL_PORTION_FRACTIONS.map((value) => ({ value, label: t(portionWord(value)) }))}
            selected={reopened && portion}
            onPick={(value) => onAnswer({ portion: value })}
            onSkip={onSkip}
          />
        )}
      </Replies>
    </View>
  );
}

/**
 * Shared by the lines and kept outside the components, as they depend on no props.
 */
const RISE = FadeInDown.duration(260);
/**
 * For the opening line only, which waits 300 ms before it springs up.
 */
const POP = ZoomIn.springify().damping(14).delay(300);

interface UmoLineProps {
  /**
   * Given to the text itself, not to the row with the face, so that reading goes on at the words.
   */
  ref?: Ref<TextInstance>;
  says: string;
  opens?: boolean;
}

/** The coach speaks. */
function UmoLine({ ref, says, opens = false }: UmoLineProps) {
  const still = useReducedMotionPref();
  return (
    <AnimatedView entering={still ? FADE : opens ? POP : RISE} className="flex-row items-end gap-2">
      <UmoFace tile />
      <View className="shrink rounded-2xl rounded-es-bubble bg-muted px-3.5 py-2.5">
        <Text ref={ref} className="text-sm">
          {says}
        </Text>
      </View>
    </AnimatedView>
  );
}

interface MyAnswerProps {
  children: ReactNode;
  /**
   * True while this answer is the reopened one; it then has a visible border. The border is there
   * in both states, only transparent, so the bubble doesn't change its size.
   */
  editing: boolean;
  onEdit: () => void;
}

/** What the trainee said. A press changes it. */
function MyAnswer({ children, editing, onEdit }: MyAnswerProps) {
  const still = useReducedMotionPref();
  return (
    <AnimatedView entering={still ? FADE : RISE} className="flex-row justify-end">
      <Pressable
        {...choiceState(editing)}
        role="button"
        accessibilityHint={t('app:loggedMeal.feeling.chat.changeHint')}
        onPress={() => {
          selectionTick();
          onEdit();
        }}
        className={cn(
          'min-h-11 flex-row items-center gap-2 rounded-2xl rounded-ee-bubble border-2 bg-brand px-3.5 py-2 active:opacity-80',
          editing ? 'border-foreground' : 'border-transparent',
        )}
      >
        {children}
        <Icon as={PencilSimpleIcon} size={12} className="text-brand-foreground opacity-70" />
      </Pressable>
    </AnimatedView>
  );
}

/**
 * Takes a plain string, and its colour is made for the brand background of `MyAnswer`.
 */
const AnswerText = ({ children }: { children: string }) => (
  <Text className="font-sans-semibold text-brand-foreground text-sm">{children}</Text>
);

/**
 * Stands in for each of the moving entrances when motion is reduced, also for those of the chat
 * lines above.
 */
const FADE = FadeIn.duration(160);
const LEAVE = FadeOut.duration(120);
/**
 * The Hebrew texts run right to left, so what comes next enters from the left, and what is gone
 * back to enters from the right.
 */
const FORWARD = FadeInLeft.duration(260);
const BACKWARD = FadeInRight.duration(260);

/** The answers to choose from. They come from the side that the talk goes to. */
function Replies({ back, arrives, children }: { back: boolean; arrives: boolean; children: ReactNode }) {
  const still = useReducedMotionPref();
  // Reduced motion is asked before the direction: a fade has none.
  const entering = arrives ? (still ? FADE : back ? BACKWARD : FORWARD) : undefined;
  return (
    <AnimatedView entering={entering} exiting={LEAVE} className="pt-1">
      {children}
    </AnimatedView>
  );
}

interface ReplyChipsProps<Value> {
  options: readonly { value: Value; label: string }[];
  /**
   * Also any number, since a stored portion may lie between the choices: 1/3 equals none of them,
   * and no chip is marked. Outside a reopening it is null, so a stored portion isn't shown as if
   * it had just been chosen.
   */
  selected: Value | number | null;
  onPick: (value: Value) => void;
  onSkip: () => void;
}

/**
 * Generic, so that fullness hands back its words and the portion its numbers, each with its own
 * type. The value is also the key, so no two options may share one.
 */
const ReplyChips = <Value extends string | number>({
  options,
  selected,
  onPick,
  onSkip,
}: ReplyChipsProps<Value>) => (
  <View className="flex-row flex-wrap items-center justify-center gap-2">
    {options.map(({ value, label }) => (
      <ChoiceChip
        key={value}
        testID={`rating-reply-${value}`}
        analyticsId="rating-reply"
        size="large"
        variant="outline"
        label={label}
        selected={selected === value}
        onSelectedChange={() => {
          // What the chip reports isn't read: the marked one, pressed again, gives the same
          // answer, which closes a reopened question.
          selectionTick();
          onPick(value);
        }}
      />
    ))}
    <Pressable
      testID="rating-skip"
      role="button"
      onPress={onSkip}
      className="min-h-11 justify-center px-3 active:opacity-60"
    >
      <Text className="text-muted-foreground text-sm">{t('app:loggedMeal.feeling.chat.skip')}</Text>
    </Pressable>
  </View>
);
