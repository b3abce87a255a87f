import { randomUUID } from 'node:crypto';
import { signedIn } from '../procedures';

const { profile: procedures } = signedIn;

const list = procedures.foodPreferences.handler(({ context: { trainee } }) => ({
  items: trainee.foodPreferences,
}));

const add = procedures.foodPreferenceAdd.handler(({ input, context: { trainee } }) => {
  const { foodPreferences: known } = trainee;
  const same = known.find(({ kind, labelHe }) => kind === input.kind && labelHe === input.labelHe);
  const preference = { id: same?.id ?? randomUUID(), ...input };
  trainee.foodPreferences = [...known.filter((one) => one !== same), preference];
  return preference;
});

const remove = procedures.foodPreferenceRemove.handler(({ input, context: { trainee } }) => {
  const left = trainee.foodPreferences.filter(({ id }) => id !== input.id);
  const removed = left.length < trainee.foodPreferences.length;
  trainee.foodPreferences = left;
  return { removed };
});

export const foodPreferences = {
  foodPreferences: list,
  foodPreferenceAdd: add,
  foodPreferenceRemove: remove,
};
