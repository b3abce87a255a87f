/*
 * Shows the chat as a sheet or a full screen. The `over` parameter decides, and frame and screen
 * get the same answer.
 */
import { useLocalSearchParams } from 'expo-router';
import { ChatSheetFrame, isChatOverSession } from '@/app/root/chatSheetFrame';
import { ChatScreen } from '@/features/chat/chatScreen';

export default function Chat() {
  const params = useLocalSearchParams();
  const asSheet = isChatOverSession(params.over);
  return (
    <ChatSheetFrame asSheet={asSheet}>
      <ChatScreen params={params} asSheet={asSheet} />
    </ChatSheetFrame>
  );
}
