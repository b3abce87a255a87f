/*
 * Turns a tap on a row of blocks into an answer about how much of a dish was eaten. One count of
 * filled blocks drives the word on top, the weight under it and the colours of the row. A tap
 * changes only that count; the answer leaves through onAnswer once ClarifyConfirm confirms it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { StaggeredText } from '@/ui/chrome/staggeredText';
import { cn } from '@/ui/kit/classList';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { SHARES } from './answers';
import { ClarifyConfirm } from './clarifyConfirm';

/**
 * Counted in blocks from 1, so it points at SHARES[2], the same entry that the fallback below
 * names.
 */
const HALF = 3;

interface ClarifyShareProps {
  /** Of the whole dish. */
  grams: number | null;
  onAnswer: (answer: string) => void;
  onWrite: () => void;
}

/** Asks how much of a dish was eaten, in sixths. */
export function ClarifyShare({ grams, onAnswer, onWrite }: ClarifyShareProps) {
  const foreground = useSemanticColor('foreground');
  const [chosen, setChosen] = useState({ blocks: HALF, direction: 1 as 1 | -1 });
  const { blocks, direction } = chosen;
  // Blocks count from 1, the list from 0. With six shares, a dish of 300 g at 3 blocks reads 300 *
  // 3 / 6 = 150 g; a null or zero weight shows no such line.
  const share = SHARES[blocks - 1] ?? SHARES[2];
  return (
    <View className="gap-5">
      <View className="items-center gap-1">
        <StaggeredText
          testID="clarify-share-word"
          text={share.shown}
          accessibilityLabel={share.shown}
          alignment="center"
          direction={direction}
          color={foreground}
          fontSize={28}
          lineHeight={34}
          style={{ alignSelf: 'stretch' }}
        />
        {Boolean(grams) && (
          <Text className="text-muted-foreground text-sm">
            {t('app:nutrition.photo.clarifyAbout', {
              grams: Math.round(((grams ?? 0) * blocks) / SHARES.length),
            })}
          </Text>
        )}
      </View>
      <View className="flex-row gap-1">
        {SHARES.map(({ shown }, place) => {
          const block = place + 1;
          return (
            <Pressable
              key={shown}
              testID={`clarify-block-${block}`}
              analyticsId="clarify-block"
              role="button"
              aria-label={shown}
              aria-selected={block === blocks}
              onPress={() => {
                selectionTick();
                // Compared with the count before this tap: from 3 to 5 gives 1, from 3 to 2 gives
                // -1, and the same block again gives 1.
                setChosen({ blocks: block, direction: block >= blocks ? 1 : -1 });
              }}
              className={cn(
                'h-14 flex-1 rounded-md',
                block <= blocks ? 'bg-brand' : 'bg-foreground/10',
                block === 1 && 'rounded-s-2xl',
                block === SHARES.length && 'rounded-e-2xl',
              )}
            />
          );
        })}
      </View>
      <ClarifyConfirm
        label={t('app:nutrition.photo.clarifyAte', { share: share.shown })}
        onConfirm={() => onAnswer(share.answer)}
        onWrite={onWrite}
      />
    </View>
  );
}
