/*
 * Lays out pressable rows, notice banners and status tags in their variants. Banners and tags are
 * mapped from the lists of tones and variants, followed by single cases for what a list can't
 * cover, such as an action, a dismiss button or a label too long for its box. Only PressedRows
 * holds state; the banner handlers do nothing, so a dismissed banner stays on the page.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { useState } from 'react';
import { View } from 'react-native';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { NoticeBanner, SafetyHoldNotice } from '@/ui/kit/noticeBanner';
import { Button } from '@/ui/kit/press/button';
import { PressRow } from '@/ui/kit/press/pressRow';
import { StatusTag } from '@/ui/kit/statusTag';
import { Text } from '@/ui/kit/text/text';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * `as const` keeps the literal names, which lets each entry be passed as a `tone` without a cast;
 * a misspelt one fails to compile where it is used. The names are also the React keys, so they
 * must not repeat.
 */
const TONES = ['info', 'success', 'caution', 'danger', 'neutral'] as const;
/**
 * Mapped twice, at the default size and at `compact`, so an entry added here appears in both
 * specimens.
 */
const TAGS = [
  'neutral',
  'success',
  'warning',
  'danger',
  'brand',
  'inverse',
  'pending',
  'exp',
  'delta',
  'achievement',
] as const;
const TITLE = 'התוכנית לא נטענה';
/**
 * Joins Hebrew with a date and a time, so the banner text has to keep the figures in order inside
 * a right-to-left line.
 */
const MESSAGE = 'מוצגת התוכנית האחרונה ששמרנו, מ-12/11 בשעה 19:30.';
const RETRY = 'לנסות שוב';

const nothing = () => {};

/**
 * The first row writes its latest gesture into its own text, `tapped` or `held`, where it can be
 * read back through the `last` test id. The second row gets no handlers and shows how a row looks
 * with nothing to do.
 */
function PressedRows() {
  // Empty until the first gesture, and later only overwritten, so repeating the same gesture
  // leaves the text unchanged.
  const [last, setLast] = useState('');
  return (
    <Card>
      <PressRow
        testID="row"
        className="flex-row items-center gap-3 p-4"
        onPress={() => setLast('tapped')}
        onLongPress={() => setLast('held')}
      >
        <Text className="min-w-0 flex-1">ארוחת ערב, 19:30</Text>
        <Text testID="last">{last}</Text>
        <Icon as={CaretLeftIcon} className="text-muted-foreground" />
      </PressRow>
      <CardSeparator />
      <PressRow className="p-4">
        <Text className="text-muted-foreground">שורה בלי פעולה</Text>
      </PressRow>
    </Card>
  );
}

export default function NoticesPage() {
  return (
    <GalleryPage>
      <Specimen name="PressRow">
        <PressedRows />
      </Specimen>
      <Specimen name="NoticeBanner">
        {TONES.map((tone) => (
          <NoticeBanner key={tone} tone={tone} icon={InfoIcon} title={TITLE} message={MESSAGE} />
        ))}
        <NoticeBanner
          icon={InfoIcon}
          title={TITLE}
          message={MESSAGE}
          action={
            <Button size="inline" variant="secondary" onPress={nothing}>
              {RETRY}
            </Button>
          }
        />
        <NoticeBanner icon={InfoIcon} title={TITLE} onDismiss={nothing} />
        <NoticeBanner icon={InfoIcon} title={TITLE} message={MESSAGE} onDismiss={nothing} tone="caution" />
        <NoticeBanner icon={InfoIcon} title={TITLE} onDismiss={nothing} compact />
        <NoticeBanner icon={InfoIcon} title={TITLE} message={MESSAGE} compact squareBottom tone="neutral" />
        <SafetyHoldNotice />
      </Specimen>
      <Specimen name="StatusTag" className="flex-row flex-wrap items-center gap-3">
        {TAGS.map((variant) => (
          <StatusTag key={variant} variant={variant} label={variant === 'delta' ? '+2.5 kg' : 'שיא חדש'} />
        ))}
      </Specimen>
      <Specimen name="StatusTag compact" className="flex-row flex-wrap items-center gap-3">
        {TAGS.map((variant) => (
          <StatusTag
            key={variant}
            size="compact"
            variant={variant}
            label={variant === 'exp' ? '120 XP' : 'טיוטה'}
          />
        ))}
        <View className="w-30">
          <StatusTag label="ארוכה מאוד מאוד מכדי להיכנס" />
        </View>
      </Specimen>
    </GalleryPage>
  );
}
