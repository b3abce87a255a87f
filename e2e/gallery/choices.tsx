/*
 * Shows the kit's controls for choosing: segmented rows, a select, switches, choice rows and
 * chips, with their selected, disabled and sized forms. `Segments` and `Note` hold the choice in
 * state and pass it back down, so what they show follows that state. Most of the other controls
 * are given a starting value at most.
 */
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { MoonIcon } from 'phosphor-react-native/src/icons/Moon';
import { SunIcon } from 'phosphor-react-native/src/icons/Sun';
import { useState } from 'react';
import { View } from 'react-native';
import { ChoiceChip } from '@/ui/kit/choiceChip';
import { ChoiceRow } from '@/ui/kit/choiceRow';
import { GlassSegmented, Segmented } from '@/ui/kit/segmented';
import {
  Select,
  SelectContent,
  SelectItem,
  type SelectOption,
  SelectTrigger,
  SelectValue,
} from '@/ui/kit/select';
import { Switch } from '@/ui/kit/switch';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * The last one is long and mixes Hebrew with Latin letters and a digit, to try wrapping and mixed
 * direction. The texts also serve as React keys, so no two may be the same.
 */
const PLACES = ['חדר כושר', 'בית', 'פארק ציבורי עם מתקנים, TRX ו-2 משקולות'];
/**
 * The days from Sunday to Saturday, short enough for seven chips side by side. They are keys as
 * well and must differ.
 */
const WEEK = ['א׳', 'ב׳', 'ג׳', 'ד׳', 'ה׳', 'ו׳', 'ש׳'];
const COPY = 'מכונות, משקולות חופשיות ומתח';

/**
 * `as const` keeps the keys as literals, and `Segments` takes its state types from them: a pace
 * can be 'gentle', 'standard' or 'fast' and nothing else.
 */
const PACES = [
  { key: 'gentle', label: 'מתון' },
  { key: 'standard', label: 'מאוזן' },
  { key: 'fast', label: 'מהיר' },
] as const;
/**
 * Only the second tab has a `count`, so a tab with one and a tab without one stand next to each
 * other.
 */
const TABS = [
  { key: 'week', label: 'השבוע' },
  { key: 'insights', label: 'תובנות', count: 12 },
] as const;
/**
 * The last option has no icon, to show how it sits beside two that have one.
 */
const SCHEMES = [
  { key: 'light', label: 'בהיר', icon: SunIcon },
  { key: 'dark', label: 'כהה', icon: MoonIcon },
  { key: 'system', label: 'לפי המכשיר' },
] as const;
const LEVELS = [
  { key: 'never', label: 'אף פעם לא התאמנתי' },
  { key: 'returning', label: 'חוזרים אחרי הפסקה' },
  { key: 'regular', label: 'אימונים קבועים' },
  { key: 'years', label: 'כבר שנים' },
] as const;
/**
 * Each value is the position as text, from '0' to '3'. The objects have just what `SelectItem`
 * needs, so they are spread into it below.
 */
const OPTIONS = ['קל מדי', 'בדיוק', 'קשה מדי', 'כאב או אי נוחות במפרק'].map((label, index) => ({
  value: String(index),
  label,
}));

/**
 * The first three rows share `setPace`. An empty `value` matches no key, so the second row has
 * nothing selected, and a press there moves the first row instead. `level` feeds two rows of
 * different kinds, so a choice in either shows in both.
 */
function Segments() {
  const [pace, setPace] = useState<(typeof PACES)[number]['key']>('standard');
  const [level, setLevel] = useState<(typeof LEVELS)[number]['key']>('regular');
  const [tab, setTab] = useState<(typeof TABS)[number]['key']>('week');
  const [scheme, setScheme] = useState<(typeof SCHEMES)[number]['key']>('dark');
  return (
    <>
      <GlassSegmented options={PACES} value={pace} onSelect={setPace} />
      <GlassSegmented options={PACES} value="" onSelect={setPace} />
      <GlassSegmented options={PACES} value="standard" onSelect={setPace} disabled />
      <GlassSegmented options={LEVELS} value={level} onSelect={setLevel} />
      <Segmented options={LEVELS} value={level} onSelect={setLevel} />
      <Segmented options={TABS} value={tab} onSelect={setTab} />
      <Segmented options={SCHEMES} value={scheme} onSelect={setScheme} />
    </>
  );
}

function Note() {
  // Holds the whole option, label included, and starts undefined, so the placeholder shows until
  // the first pick.
  const [note, setNote] = useState<SelectOption>();
  return (
    <Select value={note} onValueChange={setNote}>
      <SelectTrigger testID="note">
        <SelectValue placeholder="איך היה האימון?" />
      </SelectTrigger>
      <SelectContent>
        {OPTIONS.map((option) => (
          <SelectItem key={option.value} {...option} />
        ))}
      </SelectContent>
    </Select>
  );
}

/**
 * `!index` is true for 0 alone, so only the first place starts selected. In the week grid `index %
 * 2 === 0` selects positions 0, 2, 4 and 6, which leaves no two selected days side by side. `??
 * ''` is there for the type, as an array index may give undefined.
 */
export default function ChoicesPage() {
  return (
    <GalleryPage>
      <Specimen name="Segmented">
        <Segments />
      </Specimen>
      <Specimen name="Select">
        <Note />
      </Specimen>
      <Specimen name="Switch" className="flex-row gap-6">
        <Switch accessibilityLabel="תזכורות" testID="switch" />
        <Switch defaultChecked />
        <Switch disabled />
        <Switch checked disabled />
      </Specimen>
      <Specimen name="ChoiceRow">
        {PLACES.map((place, index) => (
          <ChoiceRow
            key={place}
            label={place}
            supportingCopy={COPY}
            icon={BarbellIcon}
            defaultSelected={!index}
          />
        ))}
        <ChoiceRow label={PLACES[1] ?? ''} surface="sheet" density="compact" supportingCopy={COPY} />
        <ChoiceRow label={PLACES[1] ?? ''} disabled selected />
      </Specimen>
      <Specimen name="ChoiceChip" className="flex-row flex-wrap gap-2">
        {PLACES.map((place) => (
          <ChoiceChip key={place} label={place} />
        ))}
        <ChoiceChip label="נבחר" defaultSelected />
        <ChoiceChip label="נבחר" defaultSelected variant="outline" />
        <ChoiceChip label="ברך" defaultSelected tone="destructive" />
        <ChoiceChip label="ברך" defaultSelected tone="destructive" variant="outline" />
        <ChoiceChip label="קטן" size="compact" />
        <ChoiceChip label="גדול" size="large" />
        <ChoiceChip label="לא זמין" disabled />
      </Specimen>
      <Specimen name="ChoiceChip grid" className="flex-row gap-1.5">
        {WEEK.map((day, index) => (
          <View key={day} className="flex-1">
            <ChoiceChip label={day} fill pill={false} variant="outline" defaultSelected={index % 2 === 0} />
          </View>
        ))}
      </Specimen>
    </GalleryPage>
  );
}
