/*
 * Shows day and week picking, in a sheet and directly on the page. The sheet and both pickers
 * share one `date`, the same bounds and the same markers, so a pick in one moves the others.
 */
import { useState } from 'react';
import { DatePicker } from '@/ui/kit/calendar/datePicker';
import { WeekPicker } from '@/ui/kit/calendar/weekPicker';
import { Button } from '@/ui/kit/press/button';
import { DatePickerSheet } from '@/ui/kit/sheets/datePickerSheet';
import { GalleryPage, Specimen } from '../galleryPage';

const WEEK = 'שבוע';

const DAY = 'יום';

const MARKERS = {
  '2026-01-04': 'completed',
  '2026-01-06': 'completed',
  '2026-01-08': 'completed',
  '2026-01-15': 'planned',
} as const;

/**
 * `Date` counts months from 0, so the range runs from 10 December 2025 to 21 January 2026, across
 * the turn of the year.
 */
const FIRST = new Date(2025, 11, 10);
const LAST = new Date(2026, 0, 21);
/**
 * Noon, so that an hour's shift can't move it to another day.
 */
const START = new Date(2026, 0, 8, 12);

export default function DatesPage() {
  const [date, setDate] = useState(START);
  // Says both whether the sheet is open and in which mode; undefined means closed.
  const [open, setOpen] = useState<'day' | 'week'>();
  // The 8th falls only once within these bounds, so `canClear` can tell the starting day by its
  // day of the month.
  const bounds = { minimumDate: FIRST, maximumDate: LAST, markers: MARKERS };
  return (
    <GalleryPage>
      <Specimen name="DatePickerSheet">
        <Button testID="day" variant="secondary" onPress={() => setOpen('day')}>
          {DAY}
        </Button>
        <Button testID="week" variant="secondary" onPress={() => setOpen('week')}>
          {WEEK}
        </Button>
        <DatePickerSheet
          {...bounds}
          open={open !== undefined}
          mode={open}
          value={date}
          onApply={(picked) => {
            setDate(picked);
            setOpen(undefined);
          }}
          onClose={() => setOpen(undefined)}
          onClear={() => setOpen(undefined)}
          canClear={(picked) => picked.getDate() !== START.getDate()}
        />
      </Specimen>
      <Specimen name="DatePicker">
        <DatePicker {...bounds} value={date} onChange={setDate} />
      </Specimen>
      <Specimen name="WeekPicker">
        <WeekPicker {...bounds} value={date} onChange={setDate} />
      </Specimen>
    </GalleryPage>
  );
}
