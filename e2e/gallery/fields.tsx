/*
 * Shows the text inputs in their variants: plain, invalid, disabled, left-to-right, multiline,
 * number and time. Amount holds its value in state, while the other filled fields just get a
 * default value and keep their own text, so nothing typed on this page is shared between fields.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Input } from '@/ui/kit/input';
import { SheetInput } from '@/ui/kit/sheets/sheetInput';
import { FieldLabel } from '@/ui/kit/text/bidiText';
import { GalleryPage, Specimen } from '../galleryPage';

const LABEL = 'שם הארוחה';
/**
 * Mixes Hebrew, a digit and a Latin word, so each field that shows it has to lay out both text
 * directions in one value.
 */
const MEAL = 'שקשוקה עם 3 ביצים ו-Feta';
/**
 * The newline gives two paragraphs, shown once under a height cap of `max-h-24` and once in a
 * SheetInput without that class.
 */
const NOTE =
  'יש לי כאב קל בברך ימין אחרי ריצות של יותר מ-5 ק״מ.\nבקיץ אני מתאמן בבוקר, לפני העבודה, ובחורף רק בערב ובסופי שבוע.';

/**
 * Controlled counterpart of the `digits` field: the string is stored just as Input reports it and
 * is never parsed, so an empty field stays an empty string.
 */
function Amount() {
  const [amount, setAmount] = useState('120');
  return <Input variant="number" value={amount} onChangeText={setAmount} testID="amount" />;
}

export default function FieldsPage() {
  return (
    <GalleryPage>
      <Specimen name="Input">
        <View className="gap-2">
          <FieldLabel>{LABEL}</FieldLabel>
          <Input placeholder="למשל שקשוקה" testID="text" />
        </View>
        <Input defaultValue={MEAL} />
        <Input defaultValue={MEAL} invalid />
        <Input defaultValue={MEAL} disabled />
        <Input textDirection="ltr" placeholder="name@example.com" />
        <Input defaultValue={MEAL} className="h-auto border-0 bg-transparent px-0" />
      </Specimen>
      <Specimen name="Input of several lines">
        <Input multiline placeholder="מה עוד חשוב שנדע?" testID="lines" />
        <Input multiline defaultValue={NOTE} className="max-h-24" />
        <SheetInput multiline defaultValue={NOTE} />
        <Input
          multiline
          defaultValue={MEAL}
          className="min-h-0 rounded-none border-0 bg-transparent px-0 py-2"
        />
      </Specimen>
      <Specimen name="Input of figures" className="flex-row gap-3">
        <View className="flex-1">
          <Amount />
        </View>
        <View className="flex-1">
          <Input variant="number" defaultValue="a1b2" testID="digits" />
        </View>
        <View className="flex-1">
          <Input variant="time" defaultValue="19:30" />
        </View>
      </Specimen>
    </GalleryPage>
  );
}
