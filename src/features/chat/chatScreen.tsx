/*
 * Draws one chat inside a drawer that lists the conversations. The state comes from useChat; the
 * screen derives from it a single stage (thread, skeleton or empty) and lays the dock, the live
 * workout and the header over it. Whether the drawer is open is the chat's own flag, which the
 * drawer, the header and the start of a new conversation all set.
 */
import { useRouter } from 'expo-router';
import { Platform, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { FlowSnapButton } from '@/features/dinner/flowSnapButton';
import { t } from '@/session/i18n/t';
import { THREAD_PADDING_X } from '@/ui/chat/chatMetrics';
import { chatMotion } from '@/ui/chat/chatMotion';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { useHeaderHeight } from '@/ui/chrome/useHeaderHeight';
import { useHeaderScroll } from '@/ui/chrome/useHeaderScroll';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { HEADER_CONTENT_GAP } from '@/ui/kit/headerMetrics';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import type { ChatParams } from './chatParams';
import { ChatDock } from './dock/chatDock';
import { ChatDrawer } from './drawer/chatDrawer';
import { ChatSessionsPanel } from './drawer/chatSessionsPanel';
import { ChatHeader } from './header/chatHeader';
import { ChatLiveWorkout, useChatLiveWorkoutRoom } from './header/chatLiveWorkout';
import { ChatEmptyState } from './stage/chatEmptyState';
import { ChatSkeleton } from './stage/chatSkeleton';
import { ConversationView } from './thread/conversationView';
import { useChat } from './useChat';

interface ChatScreenProps {
  params: ChatParams;
  /** It lies over the running workout. */
  asSheet: boolean;
}

/** The trainee talks with the coach. */
export function ChatScreen({ params, asSheet }: ChatScreenProps) {
  const router = useRouter();
  const chat = useChat(params);
  const { conversation, messages, unheard, sending, dinner, showsAll, setShowsAll } = chat;
  // The thread feeds this object through onScroll and the header gets the same one; the other two
  // stages report no scrolling.
  const scroll = useHeaderScroll();
  // Each stage gets this same sum, so content starts at one height when the stage changes.
  const paddingTop = useHeaderHeight() + HEADER_CONTENT_GAP + useChatLiveWorkoutRoom();
  // Handed to the dock as well as to the thread and the empty stage. Being a shared value, it can
  // change without drawing this screen again.
  const footRoom = useSharedValue(0);
  const motion = chatMotion(useReducedMotionPref());

  // Browsers show a sheet as a page.
  const isPulledAway = asSheet && Platform.OS !== 'web';
  // One unheard message with no others is enough for a thread, and so is a message still being
  // sent.
  const hasThread = messages.length + unheard.length > 0 || sending || dinner.shown;
  // An undefined threadWaiting means nobody knows yet, so it still counts as coming. Only a plain
  // false skips the skeleton and shows the empty stage while loading.
  const isComing = conversation.loading && conversation.threadWaiting !== false;
  // The thread is asked first, so messages already there stay on screen during a load.
  const stage = hasThread ? 'thread' : isComing ? 'skeleton' : 'empty';
  // A chat without a thread is as good as new, and a start under way must not be asked for again.
  const canStartNew = hasThread && !conversation.starting;
  const startNew = () => {
    // The panel calls this too, so the drawer has to close to show the new conversation.
    setShowsAll(false);
    conversation.start();
  };

  // The thread's key holds the conversation id: opening another conversation mounts a fresh thread
  // with its own entrance, and no state carries over.
  return (
    <ChatDrawer
      open={showsAll}
      onOpen={() => setShowsAll(true)}
      onClose={() => setShowsAll(false)}
      panel={
        <ChatSessionsPanel
          conversations={conversation.all}
          activeId={conversation.id}
          status={conversation.listStatus}
          canStartNew={canStartNew}
          onNew={startNew}
          onSelect={chat.select}
          onRemove={chat.remove}
          onRetry={conversation.refreshList}
        />
      }
    >
      {stage === 'thread' && (
        <AnimatedView
          key={`thread-${conversation.id}`}
          entering={motion.threadIn}
          exiting={motion.fadeOut}
          className="absolute inset-0"
        >
          <ConversationView
            chat={chat}
            footRoom={footRoom}
            paddingTop={paddingTop}
            onScroll={scroll.onScroll}
          />
        </AnimatedView>
      )}
      {stage === 'skeleton' && (
        <AnimatedView
          entering={motion.fadeIn}
          exiting={motion.fadeOut}
          className="absolute inset-x-0"
          style={{ paddingTop, paddingHorizontal: THREAD_PADDING_X }}
        >
          <ChatSkeleton />
        </AnimatedView>
      )}
      {stage === 'empty' && (
        <AnimatedView
          entering={motion.emptyIn}
          exiting={motion.fadeOut}
          className="absolute inset-0"
          style={{ paddingTop }}
        >
          <ChatEmptyState footRoom={footRoom} onPick={chat.say} />
        </AnimatedView>
      )}
      {/* As tall as the screen, since Android gives no touches to what lies outside its parent. */}
      <View className="absolute inset-0 justify-end" style={PASS_TOUCHES}>
        <ChatDock
          chat={chat}
          footRoom={footRoom}
          leading={dinner.canSnap && <FlowSnapButton onPress={dinner.snap} />}
        />
      </View>
      <ChatLiveWorkout />
      <ChatHeader
        scroll={scroll}
        onBack={isPulledAway ? undefined : () => leaveRoute(router, '/')}
        conversationTitle={dinner.holding ? t('app:chat.newConversation') : conversation.title}
        canStartNew={canStartNew}
        onOpenConversations={() => setShowsAll(true)}
        onNewConversation={startNew}
        sending={sending}
        creating={conversation.starting}
      />
    </ChatDrawer>
  );
}
