import { Button } from '../press/button';
import { Text } from '../text/text';
import { Sheet } from './sheet';

interface FailureNoticeSheetProps {
  open: boolean;
  title: string;
  body: string;
  /** The button that puts the notice away. */
  ack: string;
  onDismiss: () => void;
  testID?: string;
}

/** Tells that something didn't go through. It may lie over another sheet. */
export const FailureNoticeSheet = ({
  open,
  title,
  body,
  ack,
  onDismiss,
  testID,
}: FailureNoticeSheetProps) => (
  <Sheet
    open={open}
    onClose={onDismiss}
    title={title}
    initialSize="compact"
    footer={
      <Button variant="secondary" testID={testID} onPress={onDismiss}>
        {ack}
      </Button>
    }
  >
    <Text variant="muted" role="alert">
      {body}
    </Text>
  </Sheet>
);
