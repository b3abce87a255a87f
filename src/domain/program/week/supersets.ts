import type { SupersetType } from '@/contracts/exercises/muscles';

/** How an exercise of a session pairs with its neighbour. */
export type SupersetMember =
  | { kind: 'alone' }
  | { kind: 'leads'; type: SupersetType; partnerIndex: number }
  | { kind: 'follows'; type: SupersetType; leadIndex: number };

/** Exercises pair in twos: whoever follows leads no further one. */
export function supersetMembership(
  exercises: readonly { supersetWithNext: SupersetType | null }[],
): SupersetMember[] {
  const members: SupersetMember[] = exercises.map(() => ({ kind: 'alone' }));
  exercises.forEach(({ supersetWithNext: type }, index) => {
    const partnerIndex = index + 1;
    if (!type || members[index]?.kind !== 'alone' || partnerIndex === exercises.length) return;
    members[index] = { kind: 'leads', type, partnerIndex };
    members[partnerIndex] = { kind: 'follows', type, leadIndex: index };
  });
  return members;
}
