/*
 * Shows one clarifying question about a meal, with its progress, a way back to the previous
 * answer, a control for answering and a way to skip. The shape of the expected answer picks the
 * control: a stepper, a share of the dish or a list of options, each of which can give way to a
 * text field. Answers travel up as plain strings through one callback, whichever control made
 * them. The part that changes is keyed by the question's id, so each new question mounts afresh,
 * with its own entrance and no leftover input.
 */
import { type ReactNode, type Ref, useEffect, useRef, useState } from 'react';
import { ScrollView, type TextInstance, View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { MEAL_ANSWER_OPTION_MAX_CHARS } from '@/contracts/nutrition/limits';
import type { ReadingQuestion } from '@/contracts/nutrition/readingItems';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { PressRow } from '@/ui/kit/press/pressRow';
import { FooterScrim } from '@/ui/kit/sheets/sheetFooter';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { SHEET_INSET_CLASSNAME, SHEET_TITLE_CLASSNAME } from '@/ui/kit/sheets/sheetMetrics';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { useReadingMove } from '@/ui/kit/useReadingPlace';
import { ClarifyAnswered, ClarifyHead } from './clarifyHead';
import { ClarifyNumber } from './clarifyNumber';
import { ClarifyRows } from './clarifyRows';
import { ClarifyShare } from './clarifyShare';
import { splitClarifyPrompt } from './splitPrompt';

/**
 * The list's height limit, which is also used to work out how much of it is hidden before the
 * first scroll.
 */
const OPTIONS_MAX_HEIGHT = 324;
const STEP_TRAVEL = 28;
const STEP = { duration: 260, easing: Easing.out(Easing.cubic) };

interface MealPhotoClarifyCardProps {
  question: ReadingQuestion;
  /** From 1. */
  ordinal: number;
  count: number;
  /**
   * The answer already given to this question, if any; the option rows use it to mark the chosen
   * one.
   */
  answer?: string;
  onAnswer: (answer: string) => void;
  /** Null on the first question. */
  onBack: (() => void) | null;
  onSkip: () => void;
  /**
   * Null is shown as a skipped question, and only matters when there is a way back.
   */
  previousAnswer?: string | null;
  /** Of the food that is asked about. */
  itemGrams?: number | null;
}

/** Asks one thing about a meal. Every question can be left open. */
export function MealPhotoClarifyCard({
  question,
  ordinal,
  count,
  answer,
  onAnswer,
  onBack,
  onSkip,
  previousAnswer = null,
  itemGrams = null,
}: MealPhotoClarifyCardProps) {
  // The suffix selects the wording that fits how the trainee is addressed. It comes from a hook,
  // so it has to be read on every render, before any branch.
  const skip = t(`app:nutrition.photo.clarifySkip${useAddressSuffix()}`);
  const asked = useRef<TextInstance>(null);
  // The question's text is the target and its id the trigger, so the reading position follows when
  // the question changes.
  useReadingMove(asked, question.id);
  return (
    // With large text on a low phone, the card is taller than its sheet.
    <SheetScrollView>
      <View className={`gap-4 ${SHEET_INSET_CLASSNAME}`}>
        <ClarifyHead ordinal={ordinal} count={count} />
        {onBack && <ClarifyAnswered answer={previousAnswer} onPress={onBack} />}
        <StepIn key={question.id}>
          <ClarifyPrompt ref={asked} prompt={question.prompt} />
          <ClarifyAnswer question={question} answer={answer} itemGrams={itemGrams} onAnswer={onAnswer} />
          <PressRow
            testID="clarify-skip"
            accessibilityLabel={skip}
            className="min-h-11 items-center justify-center"
            onPress={onSkip}
          >
            <Text className="text-muted-foreground text-sm">{skip}</Text>
          </PressRow>
        </StepIn>
      </View>
    </SheetScrollView>
  );
}

export function ClarifyPrompt({ ref, prompt }: { ref?: Ref<TextInstance>; prompt: string }) {
  // The lead, when there is one, stands small above the question; the ref goes to the question
  // itself and not to the lead.
  const { lead, ask } = splitClarifyPrompt(prompt);
  return (
    <View>
      {lead && <Text className="text-muted-foreground">{lead}</Text>}
      <Text ref={ref} className={SHEET_TITLE_CLASSNAME}>
        {ask}
      </Text>
    </View>
  );
}

type ClarifyAnswerProps = Pick<MealPhotoClarifyCardProps, 'question' | 'answer' | 'onAnswer'> & {
  itemGrams: number | null;
};

/** The control that fits the question, or the trainee's own words in place of it. */
export function ClarifyAnswer({ question, answer, itemGrams, onAnswer }: ClarifyAnswerProps) {
  // Lives only as long as this question: the card's key remounts the component for the next one,
  // which then starts with its own control again.
  const [writing, setWriting] = useState(false);
  const write = () => setWriting(true);
  const shape = question.answerShape;
  // Checked before the shape, so that the trainee's own words can replace any of the controls.
  // Leaving the field brings the control back, newly mounted, so a number that had been set there
  // starts over.
  if (writing) return <FreeText onAnswer={onAnswer} onDone={() => setWriting(false)} />;
  if (shape?.kind === 'grams' || shape?.kind === 'count') {
    return <ClarifyNumber shape={shape} onAnswer={onAnswer} onWrite={write} />;
  }
  if (shape?.kind === 'share') {
    return <ClarifyShare grams={itemGrams} onAnswer={onAnswer} onWrite={write} />;
  }
  // Everything else lands here: a pair, a question without a shape, and any other kind.
  return (
    <ScrollingOptions>
      <ClarifyRows
        question={question}
        answer={answer}
        itemGrams={itemGrams}
        onAnswer={onAnswer}
        onWrite={write}
      />
    </ScrollingOptions>
  );
}

/** Many options scroll, and fade out at the bottom while there are more. */
function ScrollingOptions({ children }: { children: ReactNode }) {
  // Height of the content still below the visible part. With 400 of content, 400 - 324 = 76 is
  // hidden at first; scrolled down by 76, 400 - 76 - 324 leaves 0 and the fade goes. A short list
  // gives a negative number and shows no fade. The check is for more than 1, so a fraction left
  // over by rounding does not keep the fade on at the end.
  const [hidden, setHidden] = useState(0);
  return (
    <View>
      <ScrollView
        // They may stand in a page that scrolls itself.
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        style={{ maxHeight: OPTIONS_MAX_HEIGHT }}
        scrollEventThrottle={16}
        onContentSizeChange={(_, height) => setHidden(height - OPTIONS_MAX_HEIGHT)}
        onScroll={({ nativeEvent: { contentSize, contentOffset, layoutMeasurement } }) =>
          setHidden(contentSize.height - contentOffset.y - layoutMeasurement.height)
        }
      >
        {children}
      </ScrollView>
      {hidden > 1 && (
        <View className="pointer-events-none absolute inset-x-0 bottom-0">
          <FooterScrim surface="card" />
        </View>
      )}
    </View>
  );
}

/** What is typed counts once it is sent; turning away leaves the question open. */
function FreeText({ onAnswer, onDone }: { onAnswer: (answer: string) => void; onDone: () => void }) {
  const [text, setText] = useState('');
  return (
    <SheetInput
      testID="clarify-text"
      autoFocus
      value={text}
      onChangeText={setText}
      maxLength={MEAL_ANSWER_OPTION_MAX_CHARS}
      placeholder={t('app:nutrition.photo.typeAnswer')}
      returnKeyType="done"
      onSubmitEditing={() => {
        const answer = text.trim();
        // The field closes even when only spaces were typed; in that case no answer is sent and
        // the question stays open.
        onDone();
        if (answer) onAnswer(answer);
      }}
      onBlur={onDone}
    />
  );
}

/** A new question comes in from the side to which the questions go on. */
function StepIn({ children }: { children: ReactNode }) {
  const still = useReducedMotionPref();
  // With reduced motion it starts at its end value, so the animation below runs from 1 to 1 and
  // nothing moves.
  const progress = useSharedValue(still ? 1 : 0);
  useEffect(() => {
    progress.set(withTiming(1, STEP));
  }, [progress]);
  // At progress 0 the content is transparent and shifted by (0 - 1) * 28 = -28; at 1 it is opaque
  // and in place.
  const style = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateX: (progress.get() - 1) * STEP_TRAVEL }],
  }));
  return (
    <AnimatedView className="gap-4" style={style}>
      {children}
    </AnimatedView>
  );
}
