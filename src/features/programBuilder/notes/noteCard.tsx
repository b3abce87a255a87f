/*
 * Lays out a title, an optional small note and any lines below them in one evenly spaced card.
 */
import type { ReactNode } from 'react';
import { Card } from '@/ui/kit/card';
import { Text } from '@/ui/kit/text/text';

interface NoteCardProps {
  title: string;
  /**
   * When left out, the children follow straight after the title.
   */
  note?: string;
  children: ReactNode;
  testID?: string;
}

/** A titled card of a few lines. */
export const NoteCard = ({ title, note, children, testID }: NoteCardProps) => (
  <Card testID={testID} className="gap-2.5 px-4 py-4">
    <Text className="font-sans-semibold text-body-strong">{title}</Text>
    {note && <Text className="text-muted-foreground text-xs">{note}</Text>}
    {children}
  </Card>
);
