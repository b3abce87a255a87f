/*
 * Lists, adds and removes the food preferences of a trainee. The list joins the stored ones with
 * those drawn from memories, which are worked out at each reading and not stored here, so removal
 * reaches only the stored ones.
 */
import { randomUUID } from 'node:crypto';
import type { FoodPreference } from '@/contracts/account/profile';
import { lastingId } from '../lastingId';
import { signedIn } from '../procedures';
import { avoidedByMemories } from './mealDiscovery/avoided';

const { profile: procedures } = signedIn;

const list = procedures.foodPreferences.handler(({ context: { trainee } }) => ({
  items: [
    ...trainee.foodPreferences,
    // Taken back in the chat, where it was told.
    ...avoidedByMemories(trainee).map(
      ({ label }): FoodPreference => ({
        id: lastingId(label),
        kind: 'allergy',
        labelHe: label,
        strength: 'forbidden',
      }),
    ),
  ],
}));

const add = procedures.foodPreferenceAdd.handler(({ input, context: { trainee } }) => {
  const { foodPreferences: known } = trainee;
  // The same kind and label count as one preference: telling it again keeps the id, replaces the
  // rest and moves it to the end.
  const same = known.find(({ kind, labelHe }) => kind === input.kind && labelHe === input.labelHe);
  const preference = { id: same?.id ?? randomUUID(), ...input };
  trainee.foodPreferences = [...known.filter((one) => one !== same), preference];
  return preference;
});

const remove = procedures.foodPreferenceRemove.handler(({ input, context: { trainee } }) => {
  const left = trainee.foodPreferences.filter(({ id }) => id !== input.id);
  // An unknown id leaves the length as it was and is answered with false, not with an error.
  const removed = left.length < trainee.foodPreferences.length;
  trainee.foodPreferences = left;
  return { removed };
});

export const foodPreferences = {
  foodPreferences: list,
  foodPreferenceAdd: add,
  foodPreferenceRemove: remove,
};
