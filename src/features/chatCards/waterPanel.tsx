/*
 * Lets the trainee pick an amount of water in the chat and save it, and keeps an entry that failed
 * so that it can be sent again. useWaterPanel holds the state, which goes from closed to open to
 * saving, and then back to closed or on to failed. WaterPanel only draws that state and calls
 * choose, save and close. A failed entry outlives closing the panel, but is offered again only on
 * the day it was made for.
 */
import { type Ref, useState } from 'react';
import { ScrollView, View, type ViewInstance } from 'react-native';
import type { Water } from '@/domain/today/water/useWater';
import { newWaterEntry, type WaterEntry } from '@/domain/today/water/waterEntries';
import { WATER_PRESETS } from '@/domain/today/water/waterWords';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { Button } from '@/ui/kit/press/button';
import { NumericText } from '@/ui/kit/text/bidiText';
import { CardNews } from './cardNews';
import { CardNote } from './cardNote';

/** The way to log water from the chat: an amount, and a press that writes it down. */
export function useWaterPanel({ day, send }: Pick<Water, 'day' | 'send'>) {
  // Failed is a state of its own and not just an error flag: it swaps the presets for a note and
  // makes save send the kept entry.
  const [state, setState] = useState<'closed' | 'open' | 'saving' | 'failed'>('closed');
  const [chosenMl, choose] = useState<number | null>(null);
  const [loggedMl, setLoggedMl] = useState<number | null>(null);
  /** It hasn't come through, and stays with the card until it does. */
  const [failed, setFailed] = useState<WaterEntry | null>(null);
  // Starts afresh or takes up a failed entry. If 500 ml failed today, it opens as failed with 500
  // chosen; otherwise it opens with nothing chosen.
  function open() {
    setLoggedMl(null);
    // The service would take what was drunk yesterday for today's.
    const isLeft = failed?.day === day;
    choose(isLeft ? failed.input.amountMl : null);
    setState(isLeft ? 'failed' : 'open');
  }
  return {
    state,
    chosenMl,
    choose,
    /** What was written down from here. */
    loggedMl,
    open,
    // Leaves the failed entry alone, which is why the next open can offer it again.
    close() {
      choose(null);
      setState('closed');
    },
    async save() {
      // Nothing to save without an amount, and a second press must not send while the first is on
      // its way.
      if (chosenMl === null || state === 'saving') return;
      // A retry sends the very entry that failed, so it stays one entry however often it is tried.
      const entry = state === 'failed' && failed ? failed : newWaterEntry(day, chosenMl);
      // The day may have turned while the failure stood there. open then finds that the entry
      // isn't of this day and shows the presets again, and nothing is sent.
      if (entry.day !== day) return open();
      setState('saving');
      const isTaken = await send(entry);
      // Cleared only once send reports success; until then the entry is what a retry needs.
      setFailed(isTaken ? null : entry);
      if (isTaken) {
        // Set before the choice is cleared, and kept after closing until the panel is opened
        // again.
        setLoggedMl(chosenMl);
        choose(null);
      }
      setState(isTaken ? 'closed' : 'failed');
    },
  };
}

interface WaterPanelProps {
  ref: Ref<ViewInstance>;
  panel: ReturnType<typeof useWaterPanel>;
}

/**
 * There is no branch for closed, so whoever draws the panel has to leave it out in that state.
 */
export function WaterPanel({ ref, panel }: WaterPanelProps) {
  const { state, chosenMl, choose, save, close } = panel;
  // The 0 only fills in while nothing is chosen, and the button then shows the words for picking
  // instead.
  const amount = fmt(chosenMl ?? 0);
  // A line of news takes the place of the whole panel, so no button can be pressed meanwhile. The
  // ref isn't attached during this time.
  if (state === 'saving') {
    return (
      <CardNews className="rounded-xl bg-muted px-3 py-3">
        <NumericText className="text-sm">{t('app:chatCards.day.saving', { amount })}</NumericText>
      </CardNews>
    );
  }
  // Failed is asked first, because an amount is chosen then too and would otherwise give the
  // ordinary save label.
  const saveLabel = () => {
    if (state === 'failed') return t('common:actions.retry');
    return chosenMl === null ? t('app:chatCards.day.pick') : t('app:chatCards.day.save', { amount });
  };
  return (
    <View
      ref={ref}
      testID="day-card-presets"
      role="group"
      aria-label={t(state === 'failed' ? 'today:water.error' : 'app:chatCards.day.pick')}
      className="gap-3 rounded-xl bg-muted py-3"
    >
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
