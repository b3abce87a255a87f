import { Text } from '@/ui/kit/text/text';

/** Says that a change didn't get through. */
export const SaveError = ({ children }: { children: string }) => (
  <Text role="alert" className="px-4 text-destructive text-sm" testID="save-error">
    {children}
  </Text>
);
