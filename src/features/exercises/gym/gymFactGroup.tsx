/*
 * Lays out the facts of one section as cards and works out how wide each is. It turns the profile
 * of the chosen place into the text of each card, and hands a tap back with the fact that it
 * belongs to.
 */
import { View } from 'react-native';
import type { TraineeGymLocationCapability } from '@/contracts/exercises/gym';
import { describeGymFact, type GymFact } from '@/domain/exercises/gym/gymFacts';
import { Section } from '@/ui/chrome/section';
import { usesAccessibilityLayout } from '@/ui/kit/text/fontScale';
import { useFontScale, useIsCramped } from '@/ui/kit/text/textScale';
import { GymFactCard } from './gymFactCard';

interface GymFactGroupProps {
  title: string;
  footer?: string;
  facts: readonly GymFact[];
  /** None while it is on its way. */
  place: TraineeGymLocationCapability | undefined;
  onEdit: (fact: GymFact) => void;
}

/** The facts two by two; one that is left over is wide. With large letters each has a row of its own. */
export function GymFactGroup({ title, footer, facts, place, onEdit }: GymFactGroupProps) {
  // Large letters give full rows but keep the upright card, since picture and text side by side
  // would leave the words too little room.
  const stacked = usesAccessibilityLayout(useFontScale());
  const isCramped = useIsCramped();
  const last = facts.length - 1;
  return (
    <Section title={title} footer={footer} surface="none" cardClassName="flex-row flex-wrap -m-1.5">
      {facts.map((fact, index) => {
        // With three facts `last` is 2, so the third stands alone; with four it is 3, and all are
        // paired. A single fact has `last` 0 and is alone too. A cramped screen makes every card
        // alone.
        const alone = isCramped || (index === last && last % 2 === 0);
        return (
          <View key={fact.key} className={stacked || alone ? 'w-full p-1.5' : 'w-1/2 p-1.5'}>
            <GymFactCard
              factKey={fact.key}
              label={fact.label}
              display={place ? describeGymFact(fact, place.capability, place.resolved) : null}
              wide={alone && !stacked}
              onPress={() => onEdit(fact)}
            />
          </View>
        );
      })}
    </Section>
  );
}
