/*
 * Renders one flow through a series of steps and checks what a screen reader is led to after each.
 * The same tree is rendered again each time, so a case depends on the page that the one before it
 * left up.
 */
import { render } from '@testing-library/react-native';
import { FakePhone } from '@/testing/fakePhone';
import { listen } from '@/testing/listen';
import { Text } from '@/ui/kit/text/text';
import { StepHeading } from './stepHeading';
import { type FlowStepPage, SteppedFlow } from './steppedFlow';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));

const flow = (step: FlowStepPage) => <SteppedFlow step={step} transitionDirection="forward" />;

test('each new page is read from its heading, or from the name of its chapter, and nobody is led away twice', async () => {
  const heard = listen();
  const goals = { id: 'goals', label: 'מטרות', body: <StepHeading title="מה המטרה?" subtitle="אפשר כמה" /> };
  const { rerender } = await render(flow(goals), { wrapper: FakePhone });
  expect(await heard()).toEqual(['מה המטרה?']);

  // The id is the same, so this is still the same page: a new label alone must not move the reader
  // again.
  await rerender(flow({ ...goals, label: 'המטרות' }));
  expect(await heard()).toEqual([]);

  await rerender(flow({ id: 'week', label: 'השבוע', body: <Text>חמישה אימונים</Text> }));
  expect(await heard()).toEqual(['השבוע']);

  // The label repeats that of the page before, but the id is new, and the page's own heading wins
  // over the label.
  await rerender(flow({ id: 'safety', label: 'השבוע', body: <StepHeading title="יש פציעות?" /> }));
  expect(await heard()).toEqual(['יש פציעות?']);
});
