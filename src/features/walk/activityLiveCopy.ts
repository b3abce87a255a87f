import type { ActivityMode } from '@/domain/walks/activityModes';
import type { TextKey } from '@/texts/texts';

type Words = Record<'elapsed' | 'finish' | 'confirm' | 'keep' | 'done', TextKey>;

/** What the screen of an activity says in its three kinds. */
export const ACTIVITY_LIVE_COPY: Record<ActivityMode, Words> = {
  walk: {
    elapsed: 'app:activity.live.walk.elapsed',
    finish: 'app:walk.finish',
    confirm: 'app:walk.endConfirmTitle',
    keep: 'app:walk.keepWalking',
    done: 'app:activity.done.walk',
  },
  run: {
    elapsed: 'app:activity.live.run.elapsed',
    finish: 'app:activity.live.run.finish',
    confirm: 'app:activity.live.run.confirm',
    keep: 'app:activity.live.run.keep',
    done: 'app:activity.done.run',
  },
  cycle: {
    elapsed: 'app:activity.live.cycle.elapsed',
    finish: 'app:activity.live.cycle.finish',
    confirm: 'app:activity.live.cycle.confirm',
    keep: 'app:activity.live.cycle.keep',
    done: 'app:activity.done.cycle',
  },
};
