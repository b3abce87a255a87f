/*
 * Drives the wait screen by hand. Two independent states, the kind of wait and whether there is
 * something to reveal, feed the takeover, and the row of buttons sets them.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ProgramWaitTakeover } from '@/features/program/wait/programWaitTakeover';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';

/**
 * The literal types make up the type of the kind state, so a name added here gets its button and
 * is accepted by the setter.
 */
const STATES = ['loading', 'building', 'ready', 'offline'] as const;
const REVEAL = 'reveal';
const CONTENT = 'מה שמתגלה בסוף ההמתנה';

/** A page behind a wait; its buttons lie over both. */
export default function WaitPage() {
  const [kind, setKind] = useState<(typeof STATES)[number]>('building');
  // Separate from the kind, so the reveal can be given before or after the wait turns ready.
  const [reveals, setReveals] = useState(false);
  return (
    <View className="fixed inset-0">
      <ProgramWaitTakeover
        state={{ kind }}
        surface="program"
        reveal={reveals ? { heading: 'כך נבנתה התוכנית שלך', content: <Text>{CONTENT}</Text> } : undefined}
      >
        <View className="flex-1 items-center justify-center">
          <Text>{kind}</Text>
        </View>
      </ProgramWaitTakeover>
      <View className="absolute inset-x-0 bottom-0 z-50 flex-row flex-wrap gap-2 p-3">
        {STATES.map((state) => (
          <Button key={state} size="compact" variant="secondary" onPress={() => setKind(state)}>
            {state}
          </Button>
        ))}
        <Button size="compact" variant="secondary" onPress={() => setReveals(!reveals)}>
          {REVEAL}
        </Button>
      </View>
    </View>
  );
}
