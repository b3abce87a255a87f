import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { UmoInDisc, type UmoPose } from './image/umoFigure';
import { Text } from './text/text';

const TONES = {
  /** We failed. */
  ours: 'hold-on',
  empty: 'shrug',
  /** The trainee has a step to take. */
  'needs-you': 'offer-hand',
  working: 'binoculars',
  /** Not found, not available, or better not. */
  wait: 'stop-sign',
} satisfies Record<string, UmoPose>;

const LAYOUTS = {
  screen: {
    column: 'grow items-center justify-center gap-3.5 px-2',
    figure: 'md',
    title: 'text-center font-sans-bold text-foreground text-xl',
    body: 'max-w-state-copy text-center font-sans text-muted-foreground text-sm',
  },
  inline: {
    column: 'items-center gap-2 px-2 py-3',
    figure: 'sm',
    title: 'text-center font-sans-bold text-base text-foreground',
    body: 'max-w-state-copy text-center font-sans text-label text-muted-foreground',
  },
} as const;

/** On a lower screen the buttons beneath the figure would lie behind what stands at its foot. */
const ROOM_FOR_FIGURE = 700;

interface StateMessageProps {
  tone: keyof typeof TONES;
  layout?: keyof typeof LAYOUTS;
  title: string;
  body: string;
  /** Buttons. */
  actions?: ReactNode;
  testID?: string;
}

/** What stands where there is nothing to show: the coach, and why. */
export function StateMessage({ tone, layout = 'screen', title, body, actions, testID }: StateMessageProps) {
  const look = LAYOUTS[layout];
  const isLow = useWindowDimensions().height < ROOM_FOR_FIGURE;
  const hasFigure = !(isLow && actions && layout === 'inline');
  return (
    <View testID={testID} className={look.column}>
      {hasFigure && <UmoInDisc pose={TONES[tone]} size={look.figure} />}
      <Text className={look.title}>{title}</Text>
      <Text className={look.body}>{body}</Text>
      {actions && <View className="mt-1.5 w-full gap-2">{actions}</View>}
    </View>
  );
}
