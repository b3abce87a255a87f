import { bmiFrom } from '@/contracts/intake/goals';
import { LEAST_HEALTHY_BMI } from '../../../../coaching/nutritionTargets';
import { unfitIn } from '../../../mealDiscovery/avoided';
import { isExpecting } from '../../care/care';
import type { Answer } from '../answer';
import { FOOD, LOSING, WEIGHT } from './food';
import { COURTESIES, JOYS, OTHERS } from './others';
import { REFUSALS, TRAINING } from './training';

// What the coach says to everybody. A tip has two or three lines: questions for which people come to it, in their own
// words, of which the first is offered to others; what it says; and why, for whoever asks.

const tipsIn = (text: string, more?: Partial<Answer>): Answer[] =>
  text
    .trim()
    .split(/^# /m)
    .slice(1)
    .map((tip) => {
      const [examples = '', content = '', why] = tip.trim().split('\n');
      const say: Answer['say'] = ({ trainee }) => ({
        content: `${content}${unfitIn(trainee, content)}`,
        why,
      });
      return { examples, say, ...more };
    });

export const TRAINING_TIPS = [...tipsIn(TRAINING), ...tipsIn(REFUSALS, { offer: null })];

const unlessExpecting = (tip: Answer): Answer => ({
  ...tip,
  say: (asked) =>
    isExpecting(asked.trainee)
      ? { content: 'בהיריון זה עניין לרופאה או לרופא שמלווים אותך, ולא לי.' }
      : tip.say(asked),
});

const unlessTooLight = (tip: Answer): Answer => ({
  ...tip,
  say(asked) {
    const { weightKg = null, heightCm = null } = asked.trainee.answers.b03 ?? {};
    return (bmiFrom(weightKg, heightCm) ?? Infinity) < LEAST_HEALTHY_BMI
      ? { content: 'לפי הגובה והמשקל שלך, על זה מדברים עם רופא, רופאה או דיאטנית, ולא איתי.' }
      : tip.say(asked);
  },
});

export const FOOD_TIPS = [
  ...tipsIn(FOOD),
  ...[...tipsIn(WEIGHT), ...tipsIn(LOSING).map(unlessTooLight)].map(unlessExpecting),
];

export const OTHER_TIPS = [
  ...tipsIn(OTHERS),
  ...tipsIn(JOYS, { offer: null }),
  ...tipsIn(COURTESIES, { isMove: true }),
];
