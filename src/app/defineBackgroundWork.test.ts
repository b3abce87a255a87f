import type { BackgroundTask } from '@/platform/backgroundTasks';

const mockOrder: string[] = [];
const mockTasks = new Map<string, BackgroundTask>();

jest.mock('./backgroundWork', () => ({
  BACKGROUND_WORK: {
    'way-of-a-walk': async () => {
      mockOrder.push('its code');
      return async ({ data }: { data: unknown }) => data;
    },
  },
}));
jest.mock('expo-task-manager', () => ({
  defineTask(name: string, run: BackgroundTask) {
    mockOrder.push(name);
    mockTasks.set(name, run);
  },
}));
jest.mock('expo-router/entry', () => mockOrder.push('the router'));

test('tasks are defined before the router loads, and bring their code when the system calls', async () => {
  require('../../index');
  expect(mockOrder).toEqual(['way-of-a-walk', 'the router']);
  const event = { data: 'a place', error: null };
  expect(await mockTasks.get('way-of-a-walk')?.(event)).toBe('a place');
  expect(mockOrder).toContain('its code');
});
