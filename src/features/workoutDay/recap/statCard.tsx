/*
 * Shows a figure above its label, with an optional line of detail between, on a card that shares
 * its row evenly with its neighbours.
 */
import { Card } from '@/ui/kit/card';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface StatCardProps {
  label: string;
  /**
   * Stays on one line; a long figure shrinks to fit.
   */
  value: string;
  /**
   * Null or undefined leaves the middle line out.
   */
  detail?: string | null;
}

/** One figure of a finished workout. */
export const StatCard = ({ label, value, detail }: StatCardProps) => (
  <Card className="min-w-0 flex-1 justify-center gap-0.5 p-4">
    <BidiText numberOfLines={1} adjustsFontSizeToFit className="font-sans-bold text-2xl">
      {value}
    </BidiText>
    {detail && (
      <Text numberOfLines={1} className="text-muted-foreground text-sm">
        {detail}
      </Text>
    )}
    <Text numberOfLines={2} className="text-muted-foreground text-sm">
      {label}
    </Text>
  </Card>
);
