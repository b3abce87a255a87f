import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import type { Water } from '@/domain/today/water/useWater';
import { WATER_PRESETS } from '@/domain/today/water/waterWords';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Button } from '@/ui/kit/press/button';
import { NumericText } from '@/ui/kit/text/bidiText';
import { CardNews } from './cardNews';
import { CardNote } from './cardNote';

/** The way to log water from the chat: an amount, and a press that writes it down. */
export function useWaterPanel({
  addWater,
  retry,
  saveError,
}: Pick<Water, 'addWater' | 'retry' | 'saveError'>) {
  const [state, setState] = useState<'closed' | 'open' | 'saving' | 'failed'>('closed');
  const [chosenMl, choose] = useState<number | null>(null);
  const [loggedMl, setLoggedMl] = useState<number | null>(null);
  const [failedMl, setFailedMl] = useState<number | null>(null);
  return {
    state,
    chosenMl,
    choose,
    /** What was written down from here. */
    loggedMl,
    open() {
      setLoggedMl(null);
      // It may have come through since, from another page.
      const isLeft = failedMl !== null && saveError;
      if (isLeft) choose(failedMl);
      setState(isLeft ? 'failed' : 'open');
    },
    close() {
      choose(null);
      setState('closed');
    },
    async save() {
      if (chosenMl === null || state === 'saving') return;
      const isAgain = state === 'failed';
      setState('saving');
      const isSaved = isAgain ? !saveError || (await retry()) : await addWater(chosenMl);
      setFailedMl(isSaved ? null : chosenMl);
      if (isSaved) {
        setLoggedMl(chosenMl);
        choose(null);
      }
      setState(isSaved ? 'closed' : 'failed');
    },
  };
}

export function WaterPanel({ panel }: { panel: ReturnType<typeof useWaterPanel> }) {
  const { state, chosenMl, choose, save, close } = panel;
  const amount = fmt(chosenMl ?? 0);
  if (state === 'saving') {
    return (
      <CardNews className="rounded-xl bg-muted px-3 py-3">
        <NumericText className="text-sm">{t('app:chatCards.day.saving', { amount })}</NumericText>
      </CardNews>
    );
  }
  const saveLabel = () => {
    if (state === 'failed') return t('common:actions.retry');
    return chosenMl === null ? t('app:chatCards.day.pick') : t('app:chatCards.day.save', { amount });
  };
  return (
    <View testID="day-card-presets" className="gap-3 rounded-xl bg-muted py-3">
      {state === 'failed' ? (
        <View className="px-3">
          <CardNote tone="failed">{t('today:water.error')}</CardNote>
        </View>
      ) : (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          contentContainerClassName="gap-2 px-3"
        >
          {WATER_PRESETS.map((ml) => (
            <ChoiceChip
              key={ml}
              testID={`day-card-preset-${ml}`}
              size="compact"
              label={t('app:chatCards.day.ml', { amount: fmt(ml) })}
              selected={ml === chosenMl}
              onSelectedChange={() => choose(ml)}
            />
          ))}
        </ScrollView>
      )}
      <View className="flex-row gap-2 px-3">
        <Button
          testID="day-card-save"
          size="compact"
          className={chosenMl === null ? 'flex-1 opacity-45' : 'flex-1'}
          disabled={chosenMl === null}
          onPress={save}
        >
          {saveLabel()}
        </Button>
        <Button size="compact" variant="muted" onPress={close}>
          {t('common:actions.notNow')}
        </Button>
      </View>
    </View>
  );
}
