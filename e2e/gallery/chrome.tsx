/*
 * Shows larger parts of the interface with sample data: animated text, the rest bar, date strips,
 * tick rows, profile rows and an accordion. The page's state drives some of them: `word` the text,
 * `focus` and `days` the two lists of tick rows, and `open` both the accordion and the cards after
 * it. The rest bars, date strips and profile rows get fixed props, with handlers that do nothing.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { BellIcon } from 'phosphor-react-native/src/icons/Bell';
import { useState } from 'react';
import { View } from 'react-native';
import { Accordion } from '@/ui/chrome/accordion';
import { ChoiceTickRow } from '@/ui/chrome/choiceTickRow';
import { DateNavStrip } from '@/ui/chrome/dateNavStrip';
import { ProfileNavRow } from '@/ui/chrome/profileNavRow';
import { Section } from '@/ui/chrome/section';
import { SessionRestBar } from '@/ui/chrome/sessionRestBar';
import { StaggeredText } from '@/ui/chrome/staggeredText';
import { StaggerIn } from '@/ui/chrome/staggerIn';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * Neighbours differ in telling ways. From 12.5 kg to 13 kg the unit stays and the number gets
 * shorter; between the last two only the number changes, from 12 to 9, in the middle of the same
 * Hebrew words.
 */
const WORDS = ['קל', 'נוח', 'מאתגר', '12.5 kg', '13 kg', '1:05', 'עוד 12 חזרות', 'עוד 9 חזרות'];
const FOCUSES = ['כוח', 'מסת שריר', 'סיבולת'];
const nothing = () => {};
/**
 * Shared by all four rest bars, which add their own `phase` and `secondsLeft`. With 65 of 90
 * seconds left, 25 have passed. `setTotal` and `sessionStartedAt` are null, so the bars are shown
 * without a known total or start.
 */
const rest = {
  targetSeconds: 90,
  context: { exerciseName: 'לחיצת חזה', setOrdinal: 3, setTotal: null, sessionStartedAt: null },
  onAdd: nothing,
  onToggle: nothing,
  onSkip: nothing,
  onStartSet: nothing,
};

export default function ChromePage() {
  // Passed to `StaggeredText` as a value, since it gets a `color` prop here and no class name.
  const color = useSemanticColor('foreground');
  const [word, setWord] = useState(0);
  // Closing unmounts the cards below, so they come in anew at each opening. The accordion itself
  // stays mounted and is only told whether it is open.
  const [open, setOpen] = useState(false);
  const [focus, setFocus] = useState(0);
  // Holds positions in `FOCUSES` and not labels; the first one starts selected.
  const [days, setDays] = useState([0]);
  // Makes a new array either way, because React would skip the render if it got the same one back.
  // From [0], pressing 1 gives [0, 1], and pressing 0 after that gives [1].
  const toggleDay = (day: number) =>
    setDays(days.includes(day) ? days.filter((other) => other !== day) : [...days, day]);
  // `word` only grows, and the remainder brings it back into the list: with eight words, 7 shows
  // the last one and 8 the first again. Props written after the spread win, which is how the
  // second text turns `direction` to -1.
  const text = {
    text: WORDS[word % WORDS.length] ?? '',
    direction: 1,
    color,
    fontSize: 28,
    lineHeight: 36,
  } as const;
  // The two lists of tick rows use the same labels in different ways. The first stores one
  // position, so a press moves the tick and pressing the selected row changes nothing. The second
  // stores a list, and its last row is disabled. Both can use the labels as keys, since each `map`
  // makes a list of its own.
  return (
    <GalleryPage>
      <Specimen name="StaggeredText">
        <Card className="gap-2 px-4 py-3">
          <StaggeredText {...text} />
          <StaggeredText {...text} direction={-1} unit="word" alignment="center" />
          <StaggeredText {...text} alignment="end" />
        </Card>
        <Button variant="secondary" onPress={() => setWord(word + 1)}>
          הבא
        </Button>
      </Specimen>
      <Specimen name="SessionRestBar">
        <SessionRestBar {...rest} phase="running" secondsLeft={65} onOpenSession={nothing} />
        <SessionRestBar {...rest} phase="paused" secondsLeft={65} />
        <SessionRestBar {...rest} phase="running" secondsLeft={9} variant="orphan" />
        <SessionRestBar {...rest} phase="done" secondsLeft={0} />
      </Specimen>
      <Specimen name="DateNavStrip">
        <DateNavStrip title="השבוע" unit="week" onPrevious={nothing} detailLoading />
        <DateNavStrip title="נובמבר 2026" detail="1-30.11" unit="month" bare />
        <View className="rounded-card bg-brand p-4">
          <DateNavStrip title="היום" detail="1,450 קל׳" glass onPrevious={nothing} onNext={nothing} />
        </View>
      </Specimen>
      <Specimen name="ChoiceTickRow">
        {FOCUSES.map((label, index) => (
          <ChoiceTickRow
            key={label}
            label={label}
            supportingCopy={index === 1 ? 'משקלים בינוניים, הרבה חזרות' : undefined}
            selected={focus === index}
            onSelectedChange={() => setFocus(index)}
            density="comfortable"
          />
        ))}
        {FOCUSES.map((label, index) => (
          <ChoiceTickRow
            key={label}
            multiple
            surface="sheet"
            label={label}
            selected={days.includes(index)}
            onSelectedChange={() => toggleDay(index)}
            disabled={index === 2}
          />
        ))}
      </Specimen>
      <Specimen name="Section, ProfileNavRow">
        <Section title="האימונים שלי" footer="אפשר לשנות בכל רגע.">
          <ProfileNavRow label="תזכורות" value="3" glyph={BellIcon} onPress={nothing} />
          <CardSeparator />
          <ProfileNavRow
            label="ציוד"
            supporting="חדר כושר, משקולות יד, גומיות התנגדות ומתח"
            glyph={BarbellIcon}
            onPress={nothing}
          />
          <CardSeparator />
          <ProfileNavRow label="שעון" supportingLoading glyph={BellIcon} onPress={nothing} />
          <CardSeparator />
          <ProfileNavRow
            accessibilityLayout
            label="ציוד"
            supporting="חדר כושר, משקולות יד, גומיות התנגדות ומתח"
            value="4"
            glyph={BarbellIcon}
            onPress={nothing}
          />
        </Section>
      </Specimen>
      <Specimen name="Accordion, StaggerIn">
        <Card className="p-4">
          <Button variant="secondary" onPress={() => setOpen(!open)}>
            פרטים
          </Button>
          <Accordion open={open}>
            <View className="gap-2 pt-4">
              {FOCUSES.map((label) => (
                <Text key={label}>{label}</Text>
              ))}
            </View>
          </Accordion>
        </Card>
        {open &&
          FOCUSES.map((label, index) => (
            <StaggerIn key={label} index={index}>
              <Card className="p-4">
                <Text>{label}</Text>
              </Card>
            </StaggerIn>
          ))}
      </Specimen>
    </GalleryPage>
  );
}
