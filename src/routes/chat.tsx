import { useLocalSearchParams } from 'expo-router';
import { ChatSheetFrame, isChatOverSession } from '@/app/root/chatSheetFrame';
import { ComingScreen } from '@/app/root/comingScreen';

export default function Chat() {
  const { over } = useLocalSearchParams<{ over?: string | string[] }>();
  return (
    <ChatSheetFrame asSheet={isChatOverSession(over)}>
      <ComingScreen />
    </ChatSheetFrame>
  );
}
