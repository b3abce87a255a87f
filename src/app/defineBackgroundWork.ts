import { defineBackgroundTask } from '@/platform/backgroundTasks';
import { BACKGROUND_WORK } from './backgroundWork';

for (const [name, load] of Object.entries(BACKGROUND_WORK)) {
  defineBackgroundTask(name, async (event) => (await load())(event));
}
