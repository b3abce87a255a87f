/*
 * Lays a full-screen message with a single retry button over whatever is beneath it. It keeps no
 * state: the caller says what happened, runs the retry and tells through `busy` that one is under
 * way.
 */
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '@/session/i18n/t';
import { Button } from '@/ui/kit/press/button';
import { StateMessage } from '@/ui/kit/stateMessage';

interface RetryScreenProps {
  title: string;
  body: string;
  onRetry: () => void;
  /**
   * Can be left out by a caller that doesn't follow its retry, as `RouteCrash` does.
   */
  busy?: boolean;
  testID: string;
  retryTestID: string;
}

/** Stands in place of an app that can't go on: what happened, and the one way on. */
export function RetryScreen({ title, body, onRetry, busy = false, testID, retryTestID }: RetryScreenProps) {
  // Used as margins of the scroll view, so the background still reaches the screen's edges. A
  // `SafeAreaProvider` is needed above.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View
      accessibilityViewIsModal
      role="alertdialog"
      aria-label={title}
      testID={testID}
      className="absolute inset-0 bg-background"
    >
      <ScrollView
        className="flex-1"
        style={{ marginTop: top, marginBottom: bottom }}
        contentContainerClassName="grow px-5"
      >
        <StateMessage
          tone="ours"
          title={title}
          body={body}
          actions={
            <Button testID={retryTestID} loading={busy} onPress={onRetry}>
              {t('common:actions.retry')}
            </Button>
          }
        />
      </ScrollView>
    </View>
  );
}
