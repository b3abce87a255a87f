/*
 * Puts the tab screens, the shared header and a simple tab bar together so that their movement can
 * be tried without the real pages. One component holds the chosen tab, the day, and the state of
 * the cover over the nutrition tab. The tab buttons change the first, and the screen's title,
 * background, date row, cover and dock are then worked out from it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { dispatchRest } from '@/session/shell/restTimer';
import { ResumeSessionContext } from '@/ui/chrome/resumeSession';
import { TabHeaderHost, type TabName } from '@/ui/chrome/tabHeader';
import { TabScreen } from '@/ui/chrome/tabScreen';
import type { AmbientArea } from '@/ui/kit/ambient';
import { Card } from '@/ui/kit/card';
import { Input } from '@/ui/kit/input';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { GalleryApp } from '../galleryApp';

/**
 * Sets both the order of the buttons and the position the header host gets for each tab, today
 * being 0 and progress 3.
 */
const TABS: TabName[] = ['today', 'nutrition', 'training', 'progress'];
const TITLES = { today: undefined, nutrition: 'תזונה', training: 'אימונים', progress: 'התקדמות' };
/**
 * Tab names and ambient areas differ in one place, training against workouts, so a tab can't be
 * passed on as its own area.
 */
const AREAS: Record<TabName, AmbientArea> = {
  today: 'today',
  nutrition: 'nutrition',
  training: 'workouts',
  progress: 'progress',
};
/**
 * Indexed by the day state from 0 to 6, so the starting 3 is Wednesday.
 */
const DAYS = ['יום ראשון', 'יום שני', 'יום שלישי', 'יום רביעי', 'יום חמישי', 'יום שישי', 'שבת'];
const MEALS = [
  'ארוחת בוקר',
  'נשנוש',
  'ארוחת צהריים',
  'קפה עם חלב',
  'ארוחת ערב',
  'יוגורט',
  'פרי',
  'חטיף חלבון',
];
const ANSWERS = ['בחרתי ביצים עם סלט.', 'יפה, זה כבר 28 גרם חלבון.', 'ומה לצהריים?'];

/**
 * Gives each day its own number, so a change of day shows: day 3 gives 1450 + 330 = 1780. It takes
 * days outside the week too, as the neighbours of the first and last day are worked out without a
 * check.
 */
const kcal = (day: number) => `${1450 + day * 110} קל׳`;

/**
 * Tabs needs the header and ambient providers above it, which GalleryApp brings. The resume
 * context isn't among them, so it is given here, with a function that does nothing.
 */
export default function TabsPage() {
  return (
    <GalleryApp>
      <ResumeSessionContext value={() => {}}>
        <Tabs />
      </ResumeSessionContext>
    </GalleryApp>
  );
}

/** The four tabs as the tab bar switches them. */
function Tabs() {
  // TabScreen is keyed by this, so a switch mounts a new one and drops what the old one held. The
  // states below live outside it and outlast the switch.
  const [tab, setTab] = useState<TabName>('today');
  const [day, setDay] = useState(3);
  const [asking, setAsking] = useState(false);
  // How many lines the cover shows; each press adds 5, so 1 becomes 6. The three answers repeat,
  // and the number in front keeps the keys distinct: the fourth line is the first answer again, as
  // number 4.
  const [answers, setAnswers] = useState(1);
  const context = { exerciseName: 'לחיצת חזה בשיפוע', setOrdinal: 3, setTotal: 4, sessionStartedAt: null };
  // The time is read inside the function, so a rest starts at the press and not at the last
  // render.
  const rest = () =>
    dispatchRest({ type: 'START_REST', restId: 'rest', seconds: 20, context, at: Date.now() });

  return (
    <View className="flex-1">
      <TabScreen
        key={tab}
        tab={tab}
        title={TITLES[tab]}
        subtitle={tab === 'training' ? 'שבוע 3 מתוך 8' : undefined}
        ambient={AREAS[tab]}
        dateRow={
          tab === 'today'
            ? undefined
            : {
                title: DAYS[day] ?? '',
                detail: kcal(day),
                onPrevious: day > 0 ? () => setDay(day - 1) : undefined,
                onNext: day < 6 ? () => setDay(day + 1) : undefined,
                previousTitle: DAYS[day - 1],
                previousDetail: kcal(day - 1),
                nextTitle: DAYS[day + 1],
                nextDetail: kcal(day + 1),
              }
        }
        cover={
          tab === 'nutrition'
            ? {
                open: asking,
                // Focus on the dock's input opens the cover, and this closes it again.
                onDismiss: () => setAsking(false),
                content: (
                  <View className="gap-3 px-5 pb-3">
                    {Array.from({ length: answers }, (_, at) => `${at + 1}. ${ANSWERS[at % 3]}`).map(
                      (answer) => (
                        <Card key={answer} className="p-4">
                          <Text>{answer}</Text>
                        </Card>
                      ),
                    )}
                    <Button size="compact" variant="secondary" onPress={() => setAnswers(answers + 5)}>
                      עוד שורות
                    </Button>
                  </View>
                ),
              }
            : undefined
        }
        dock={
          tab === 'nutrition'
            ? {
                node: (
                  <View className="px-5 pb-20">
                    <Input placeholder="מה אכלת?" onFocus={() => setAsking(true)} />
                  </View>
                ),
                block: 52,
              }
            : undefined
        }
      >
        <View className="gap-4 px-5">
          <View className="flex-row flex-wrap gap-2">
            <Button size="compact" variant="secondary" onPress={rest}>
              מנוחה
            </Button>
          </View>
          {MEALS.map((meal) => (
            <Card key={meal} className="gap-1 p-4">
              <Text variant="bodyStrong">{meal}</Text>
              <Text className="text-muted-foreground text-sm">320 קל׳, 24 גרם חלבון</Text>
            </Card>
          ))}
        </View>
      </TabScreen>
      <TabHeaderHost orderOf={(name) => TABS.indexOf(name)} />
      <View className="absolute inset-x-5 bottom-3 flex-row justify-between rounded-full border border-border bg-card p-1">
        {TABS.map((name) => (
          <Button
            key={name}
            size="inline"
            variant={name === tab ? 'ink' : 'ghost'}
            onPress={() => setTab(name)}
          >
            {name}
          </Button>
        ))}
      </View>
    </View>
  );
}
