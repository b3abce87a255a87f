import { View } from 'react-native';
import type { DevFact } from '@/domain/dev/fact';
import { Section } from '@/ui/chrome/section';
import { cn } from '@/ui/kit/classList';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

const TONES = { ok: 'text-brand', warn: 'text-destructive', muted: 'text-muted-foreground' };

function DebugFactRow({ fact: { label, value, tone, ltr } }: { fact: DevFact }) {
  const Value = ltr ? BidiText : Text;
  return (
    <View className="flex-row items-center gap-4">
      <Text className="text-muted-foreground text-xs">{label}</Text>
      <View className="min-w-0 flex-1 items-end">
        <Value numberOfLines={1} className={cn('font-sans-semibold text-xs', tone && TONES[tone])}>
          {value}
        </Value>
      </View>
    </View>
  );
}

interface DebugFactsProps {
  title: string;
  facts: readonly DevFact[];
}

export const DebugFacts = ({ title, facts }: DebugFactsProps) => (
  <Section title={title} cardClassName="gap-2 px-4 py-3">
    {facts.map((fact) => (
      <DebugFactRow key={fact.label} fact={fact} />
    ))}
  </Section>
);
