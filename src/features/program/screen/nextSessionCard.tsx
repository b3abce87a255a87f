/*
 * Shows the next session above a strip of the week it falls in. The three props are a slice of the
 * programme view, so OwnProgram can spread the whole view into it.
 */
import type { ProgramView } from '@/domain/program/view/programView';
import { Card, CardSeparator } from '@/ui/kit/card';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ProgramWeekStrip } from './weekStrip';

/** What comes next, and the week that it belongs to. */
export function NextSessionCard({ next, rhythm, note }: Pick<ProgramView, 'next' | 'rhythm' | 'note'>) {
  // Without a next session the entire card goes, and the week strip and the note go with it.
  if (!next) return null;
  return (
    <Card testID="program-next-session" className="gap-1 p-4">
      {next.whenLabel && <Text className="text-muted-foreground text-sm">{next.whenLabel}</Text>}
      <Text numberOfLines={2} className="font-sans-bold text-xl">
        {next.title}
      </Text>
      <NumericText numberOfLines={2} className="text-muted-foreground text-sm">
        {next.size}
      </NumericText>
      <CardSeparator className="my-3" />
      <ProgramWeekStrip cells={rhythm} />
      <Text className="mt-2 text-muted-foreground text-sm">{note}</Text>
    </Card>
  );
}
