/*
 * Shows a sign-in error as a danger banner with a title and a message, or nothing at all without
 * an error. It stands alone as a card, or joins onto what is below it as a tab.
 */
import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import type { ActionError } from './errors';

interface OnboardingErrorCardProps {
  error: ActionError | null;
  /** "tab": comes out from behind the button under it, and looks as if it could be pulled away. */
  variant?: 'card' | 'tab';
}

export function OnboardingErrorCard({ error, variant = 'card' }: OnboardingErrorCardProps) {
  if (!error) return null;
  // The tab drops its lower corners and border and gets extra padding at the bottom. Its small
  // grip is only drawn: it takes no touches.
  const isTab = variant === 'tab';
  return (
    <View className={cn('rounded-panel bg-background', isTab ? 'rounded-b-none' : 'mb-3')}>
      <NoticeBanner
        testID="onboarding-error-card"
        tone="danger"
        icon={WarningCircleIcon}
        title={error.title}
        message={error.body}
        squareBottom={isTab}
        className={isTab ? 'border-b-0 pt-5 pb-9' : undefined}
      />
      {isTab && (
        <View className="pointer-events-none absolute inset-x-0 top-2 items-center">
          <View className="h-1 w-9 rounded-full bg-muted-foreground/50" />
        </View>
      )}
    </View>
  );
}
