/*
 * Lists known facts in a card, one row each, with the label beside the value or above it when room
 * is short. The same rows serve for reading and for editing: passing onEdit adds the press
 * handler, the spoken label and the pencil together. Each value is drawn by FactValue, which gets
 * the same choice of layout as its row, so that label and value agree.
 */
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { View } from 'react-native';
import type { AnswerFact } from '@/domain/profile/answerFacts';
import { t } from '@/session/i18n/t';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { PressRow } from '@/ui/kit/press/pressRow';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useIsCramped } from '@/ui/kit/text/textScale';
import { useTextLayout } from '@/ui/kit/text/useTextLayout';

interface AnswersFactsProps {
  /**
   * Keys have to be unique, as they identify the rows, name the test ids and are what onEdit
   * receives.
   */
  facts: readonly AnswerFact[];
  /** Makes the rows pressable. */
  onEdit?: (key: string) => void;
}

/** What is known, line by line. */
export function AnswersFacts({ facts, onEdit }: AnswersFactsProps) {
  // The layout key is the key of the card, so a change of it mounts the card anew instead of
  // updating it.
  const { accessibilityLayout, layoutKey } = useTextLayout();
  const isCramped = useIsCramped();
  // Either reason is enough to stack, be it the accessibility layout or a lack of room.
  const isStacked = accessibilityLayout || isCramped;
  // Without facts there would be an empty card. The hooks above have to run first, since their
  // order must not depend on the facts.
  if (facts.length === 0) return null;
  return (
    <Card key={layoutKey}>
      {facts.map((fact, index) => (
        <View key={fact.key}>
          {index > 0 && <CardSeparator />}
          <PressRow
            testID={`answers-fact-${fact.key}`}
            accessibilityLabel={
              onEdit && `${t('app:profile.trainingEdit.answer', { label: fact.label })}, ${fact.value}`
            }
            className="min-h-13 flex-row items-center gap-3 px-4 py-3.5"
            onPress={onEdit && (() => onEdit(fact.key))}
          >
            <View className={cn('min-w-0 flex-1', isStacked ? 'gap-0.5' : 'flex-row gap-3')}>
              <Text className={cn('text-muted-foreground text-sm', !isStacked && 'w-28')}>{fact.label}</Text>
              <FactValue fact={fact} isStacked={isStacked} />
            </View>
            {onEdit && <Icon as={PencilSimpleIcon} size={16} className="shrink-0 text-muted-foreground" />}
          </PressRow>
        </View>
      ))}
    </Card>
  );
}

function FactValue({ fact, isStacked }: { fact: AnswerFact; isStacked: boolean }) {
  const { key, value, assumed, bidi } = fact;
  // Side by side, the value takes the room that the label's fixed width leaves and is aligned to
  // the far edge. Stacked, it keeps the default alignment under its label.
  const className = cn('font-sans-medium text-sm', !isStacked && 'min-w-0 flex-1 text-end');
  if (bidi) return <BidiText className={className}>{value}</BidiText>;
  return (
    <Text className={className}>
      {value}
      {assumed && (
        <Text
          testID={`answers-fact-assumed-${key}`}
          className="font-sans-bold text-2xs text-status-warning-foreground"
        >
          {` ${t('app:profile.factAssumed')}`}
        </Text>
      )}
    </Text>
  );
}
