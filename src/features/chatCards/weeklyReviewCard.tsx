import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { useState } from 'react';
import { View } from 'react-native';
import type {
  WeeklyReviewCard as Review,
  WeeklyReviewOptionId,
  WeeklyReviewWeekday,
} from '@/contracts/chat/cards';
import { t } from '@/session/i18n/t';
import { useAddressSuffix } from '@/session/i18n/useAddressSuffix';
import { useSessionObject } from '@/session/sessionObject';
import { Icon } from '@/ui/kit/icon';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { cardCalls } from './cardCalls';
import { CardFrame } from './cardFrame';
import { CardNews } from './cardNews';
import { CardNote } from './cardNote';
import { ReviewOptions } from './reviewOptions';
import { FoodWeek, TrainingWeek } from './reviewWeek';
import { focusLine, refusalLine } from './reviewWords';
import { inMessage, useCardAction } from './useCardAction';

/** There is nothing left to choose. */
const hasLapsed = <Status extends string>(status: Status): status is Status & ('stale' | 'expired') =>
  status === 'stale' || status === 'expired';

interface WeeklyReviewCardProps {
  review: Review;
  messageId: string;
}

/** How the week went, and what to make of it. */
export function WeeklyReviewCard({ review, messageId }: WeeklyReviewCardProps) {
  const { status, choice, food, sessions, options } = review;
  const making = useReviewChoice(review, messageId);
  return (
    <CardFrame testID="weekly-review-card" placement="below" className="gap-4">
      <Text className="font-sans-bold text-lg leading-6">{t('app:chatCards.review.title')}</Text>
      <FoodWeek food={food} />
      <TrainingWeek sessions={sessions} />
      {status === 'chosen' && choice ? (
        <Focus line={focusLine(options, choice)} />
      ) : hasLapsed(status) ? (
        <CardNote>{refusalLine(status)}</CardNote>
      ) : (
        <Choice options={options} making={making} />
      )}
    </CardFrame>
  );
}

const Focus = ({ line }: { line: string }) => (
  <CardNews testID="weekly-review-focus" className="flex-row items-center gap-3 rounded-xl bg-brand/8 p-3">
    <View className="size-7 items-center justify-center rounded-full bg-brand">
      <Icon as={CheckIcon} size={14} weight="bold" className="text-brand-foreground" />
    </View>
    <View className="min-w-0 flex-1">
      <Text className="font-sans-semibold text-brand text-xs">
        {`${t('app:chatCards.review.settled')} · ${t('app:chatCards.review.optionsLabel')}`}
      </Text>
      <Text className="font-sans-semibold">{line}</Text>
    </View>
  </CardNews>
);

/** It outlives the options: they are there again, as they were picked, when the service won't have the choice. */
export function useReviewChoice({ options }: Review, messageId: string) {
  const call = useSessionObject(cardCalls);
  const { act, problem } = useCardAction();
  const move = options.find((option) => option.id === 'move_session');
  const [selected, select] = useState<WeeklyReviewOptionId | null>(null);
  const [day, setDay] = useState(move?.toWeekday ?? null);
  const withReview = (change: Partial<Review>) =>
    inMessage(messageId, ({ weeklyReview }) => ({
      weeklyReview: weeklyReview && { ...weeklyReview, ...change },
    }));
  return {
    selected,
    select,
    day,
    problem,
    pickDay(weekday: WeeklyReviewWeekday) {
      select('move_session');
      setDay(weekday);
    },
    async confirm(): Promise<boolean> {
      if (!selected) return false;
      const toWeekday = (selected === 'move_session' && day) || undefined;
      return act({
        name: 'review',
        ...call('chooseWeeklyReviewOption', { messageId, optionId: selected, toWeekday }),
        refusal: (answer) =>
          answer.status === 'refused' && !hasLapsed(answer.reason) ? refusalLine(answer.reason) : null,
        answered: (answer) =>
          withReview(
            answer.status === 'refused' && hasLapsed(answer.reason)
              ? { status: answer.reason, choice: null }
              : {},
          ),
        failed: t('app:chatCards.review.refusedFailed'),
        changes: selected === 'move_session' ? ['week'] : [],
      });
    },
  };
}

interface ChoiceProps {
  options: Review['options'];
  making: ReturnType<typeof useReviewChoice>;
}

function Choice({ options, making: { selected, select, day, pickDay, confirm, problem } }: ChoiceProps) {
  const suffix = useAddressSuffix();
  return (
    <>
      <ReviewOptions options={options} selected={selected} day={day} onSelect={select} onPickDay={pickDay} />
      {problem && <CardNote tone="failed">{problem.text}</CardNote>}
      <Button
        testID="review-confirm"
        disabled={!selected}
        className={selected ? undefined : 'opacity-45'}
        onPress={confirm}
      >
        {selected ? t('app:chatCards.review.confirm') : t(`app:chatCards.review.pick${suffix}`)}
      </Button>
    </>
  );
}
