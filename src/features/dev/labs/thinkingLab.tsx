import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { MealThinkingScreen } from '@/ui/meal/mealThinkingScreen';
import type { ThinkingMode } from '@/ui/meal/thinkingPhrases';

const STEP_MS = 2600;
const SENTENCE = 'בלי הקציצות, ותוסיף כף טחינה';

/** The modes in the order of the button, with the steps of their work. */
const MODES: Record<ThinkingMode, { steps: number; next: ThinkingMode }> = {
  logging: { steps: 2, next: 'correcting' },
  correcting: { steps: 1, next: 'reading' },
  reading: { steps: 1, next: 'logging' },
};

/** The coach thinks about a meal that nobody has eaten. */
export function ThinkingLabScreen() {
  const [visible, setVisible] = useState(false);
  const [at, setAt] = useState(0);
  const [mode, setMode] = useState<ThinkingMode>('logging');
  const [speaks, setSpeaks] = useState(true);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  useEffect(() => () => timers.current.forEach(clearTimeout), []);

  function show() {
    timers.current.forEach(clearTimeout);
    setAt(0);
    setVisible(true);
    const { steps } = MODES[mode];
    timers.current = Array.from({ length: steps }, (_, before) => {
      const done = before + 1;
      return setTimeout(() => (done === steps ? setVisible(false) : setAt(done)), STEP_MS * done);
    });
  }

  return (
    <View className="flex-1">
      <ScreenLayout
        growContent
        ambient="nutrition"
        header={(scroll) => <BackTitleHeader scroll={scroll} title={t('dev:thinkingLab.title')} />}
      >
        <View className="flex-1 justify-center gap-4 px-5">
          <Text className="text-center text-muted-foreground text-sm">{t('dev:thinkingLab.note')}</Text>
          <Button onPress={show}>{t('dev:thinkingLab.show')}</Button>
          <Button variant="secondary" onPress={() => setSpeaks(!speaks)}>
            {t(speaks ? 'dev:thinkingLab.withoutSentence' : 'dev:thinkingLab.withSentence')}
          </Button>
          <Button variant="secondary" onPress={() => setMode(MODES[mode].next)}>
            {t(`dev:thinkingLab.mode.${mode}`)}
          </Button>
        </View>
      </ScreenLayout>
      <MealThinkingScreen at={at} mode={mode} sentence={speaks ? SENTENCE : null} visible={visible} />
    </View>
  );
}
