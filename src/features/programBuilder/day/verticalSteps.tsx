/*
 * Draws a numbered list of steps and shows the body of the one whose id equals openId. It keeps no
 * state of its own: a press on a title hands that step's id to onOpen, and nothing opens until the
 * caller passes the new openId back. Whether a step is open is weighed before whether it is done,
 * so a finished step that is reopened looks like any other open one.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { FadeIn, LinearTransition } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';

/**
 * The id serves as the React key and as part of the testID, so two steps in one list must not
 * share it.
 */
interface VerticalStep<Id extends string> {
  id: Id;
  title: string;
  /** Under the title while the step is closed. */
  summary?: string;
  /** Under the title while it is open. */
  hint?: string;
  /**
   * Tints the number and the rail, and brings up changeLabel, while the step is closed. It doesn't
   * lock the step: a finished one can still be pressed.
   */
  done: boolean;
  /** Beside the title while it is open. */
  action?: { label: string; onPress: () => void };
  body: ReactNode;
}

interface VerticalStepsProps<Id extends string> {
  steps: readonly VerticalStep<Id>[];
  /**
   * An id that no step has leaves the whole list closed.
   */
  openId: Id;
  onOpen: (id: Id) => void;
  /** Beside a finished step that is closed. */
  changeLabel: string;
}

/** Steps under each other on a rail, of which one is open. */
export function VerticalSteps<Id extends string>({
  steps,
  openId,
  onOpen,
  changeLabel,
}: VerticalStepsProps<Id>) {
  // With reduced motion both the layout and the entering animation are undefined, so steps take
  // their new places at once.
  const still = useReducedMotionPref();
  return steps.map(({ id, title, summary, hint, done, action, body }, index) => {
    const isOpen = id === openId;
    // A step without the text for its present state gets no second line, and its row shrinks from
    // min-h-16 to min-h-10.
    const line = isOpen ? hint : summary;
    // The rail runs from a closed step to the next, so the last step has none. With three steps
    // and the second open, just the first draws it: the open body lies below its row, across the
    // full width, where no rail could follow.
    return (
      <AnimatedView key={id} layout={still ? undefined : LinearTransition.duration(280)}>
        <View className="flex-row gap-2.5">
          <View className="w-7 items-center">
            <View
              className={cn(
                'size-7 items-center justify-center rounded-full',
                isOpen ? 'bg-brand' : done ? 'bg-brand/12' : 'bg-muted',
              )}
            >
              <Text
                className={cn(
                  'font-sans-bold text-xs',
                  isOpen ? 'text-brand-foreground' : done ? 'text-brand' : 'text-muted-foreground',
                )}
              >
                {String(index + 1)}
              </Text>
            </View>
            {!isOpen && index < steps.length - 1 && (
              <View className={cn('my-1 w-0.5 flex-1 rounded-full', done ? 'bg-brand/30' : 'bg-border')} />
            )}
          </View>
          <View className={cn('min-w-0 flex-1 flex-row items-start gap-3', line ? 'min-h-16' : 'min-h-10')}>
            <Pressable
              testID={`program-builder-section-${id}`}
              role="button"
              aria-label={title}
              aria-expanded={isOpen}
              onPress={() => onOpen(id)}
              className="min-w-0 flex-1 self-stretch pt-0.5 pb-4 active:opacity-70"
            >
              <Text
                className={cn(
                  'text-body-strong',
                  isOpen || done ? 'font-sans-bold' : 'font-sans-medium text-muted-foreground',
                )}
              >
                {title}
              </Text>
              {line ? <Text className="text-muted-foreground text-sm">{line}</Text> : null}
            </Pressable>
            {isOpen && action && (
              <Pressable
                role="button"
                aria-label={action.label}
                hitSlop={12}
                onPress={action.onPress}
                className="pt-1 active:opacity-70"
              >
                <Text className="font-sans-semibold text-brand text-sm">{action.label}</Text>
              </Pressable>
            )}
            {!isOpen && done && (
              <Text className="pointer-events-none pt-1 font-sans-semibold text-brand text-sm">
                {changeLabel}
              </Text>
            )}
          </View>
        </View>
        {isOpen && (
          <AnimatedView entering={still ? undefined : FadeIn.duration(200)} className="pb-6">
            {body}
          </AnimatedView>
        )}
      </AnimatedView>
    );
  });
}
