/*
 * Shows the held shots full screen, with controls for removing, annotating, adding and sending
 * them. It holds neither shots, index nor note: these come from the parent, and each action goes
 * back through a callback. The pager and the controls are separate layers, so the controls can go
 * once the shots are sent while the picture stays where it was. Only the focus of the note is kept
 * here.
 */
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { MealPhotoSubject } from '@/domain/meals/photos/mealPhotoSubject';
import { t } from '@/session/i18n/t';
import { useKeyboardLift } from '@/ui/chrome/useKeyboardLift';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { CarouselDots } from '@/ui/kit/carouselDots';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { GLASS_NAVIGATION_CONTROL_SIZE, MEDIA_CHROME_FOREGROUND } from '@/ui/kit/press/roundControl';
import { PASS_TOUCHES, PASSING_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { FEED_CHROME_TOP_INSET_CLASSNAME, FeedScrim } from '../feedChrome';
import { MealShotNote } from './shotNote';
import { MealShotPager } from './shotPager';

interface MealShotStageProps {
  shots: readonly MealPhotoSubject[];
  /**
   * Counts from 0, and picks the page, the active dot and the shot that the remove button acts on.
   */
  index: number;
  visible: boolean;
  /** The shots alone: what lies over them takes a moment to draw them itself. */
  sent: boolean;
  onIndex: (index: number) => void;
  /**
   * Takes the uri, not the position. The parent then has to bring the index back into range: when
   * the last of three goes, 2 becomes 1.
   */
  onRemove: (uri: string) => void;
  /** Absent when there is no room for another shot. */
  onAddAnother?: () => void;
  /**
   * Kept by the parent because the stage unmounts while another shot is taken, and the text has to
   * outlive that.
   */
  note: string;
  onNote: (note: string) => void;
  /**
   * Carries nothing: the parent already has the index and the note.
   */
  onSend: () => void;
  onClose: () => void;
}

/** The shots before they are sent: looked over, added to, and sent. */
export function MealShotStage({ visible, ...stage }: MealShotStageProps) {
  // Hiding unmounts the stage instead of covering it. The pager thus starts afresh at the current
  // index when it returns, and the focus flag starts as false.
  return visible && stage.shots.length > 0 ? <Stage {...stage} /> : null;
}

/**
 * Sent is split off here, so that it decides whether the controls exist at all. The pager is
 * mounted either way and keeps its scroll position when they vanish.
 */
function Stage({ sent, ...controls }: Omit<MealShotStageProps, 'visible'>) {
  const { shots, index, onIndex } = controls;
  // A page is as wide as the window, which the stage is expected to fill; a narrower stage would
  // put the page offsets out of step with what is seen.
  const { width } = useWindowDimensions();
  return (
    <View className="absolute inset-0 bg-media-chrome">
      <MealShotPager shots={shots} index={index} onIndex={onIndex} width={width} />
      {!sent && <StageControls {...controls} />}
    </View>
  );
}

function StageControls({
  shots,
  index,
  note,
  onNote,
  onRemove,
  onAddAnother,
  onSend,
  onClose,
}: Omit<MealShotStageProps, 'visible' | 'sent' | 'onIndex'>) {
  const insets = useSafeAreaInsets();
  // The same distance serves as padding and as input to the keyboard lift, so the two have to
  // change together.
  const bottom = insets.bottom + 20;
  const { lift } = useKeyboardLift(bottom);
  // Up is negative, hence the minus. Just the lower group moves: dots, note and buttons rise,
  // while the remove and close buttons stay at the top.
  const raised = useAnimatedStyle(() => ({ transform: [{ translateY: -lift.get() }] }));
  // Set by the focus and blur of the note below, which opens and closes the slot of its clear
  // button.
  const [writing, setWriting] = useState(false);
  // Undefined when the index lies outside the list, which is why the remove button checks it
  // before it reads the uri.
  const shown = shots[index];
  // The containers stretch over the whole pager, so they are styled to pass touches on; otherwise
  // a swipe between the buttons wouldn't turn the page.
  return (
    <>
      <FeedScrim rise={320} />
      <View
        className="absolute inset-0 justify-between px-5"
        style={[PASS_TOUCHES, { paddingTop: insets.top, paddingBottom: bottom }]}
      >
        <View
          className={cn('flex-row items-center justify-between', FEED_CHROME_TOP_INSET_CLASSNAME)}
          style={PASS_TOUCHES}
        >
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            surface="media"
            accessibilityLabel={t('app:nutrition.capture.removeShot')}
            fallbackIcon={<Icon as={TrashIcon} size={20} />}
            onPress={() => shown && onRemove(shown.uri)}
          />
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            surface="media"
            accessibilityLabel={t('ui:sheet.close')}
            fallbackIcon={<Icon as={XIcon} size={20} weight="bold" />}
            onPress={onClose}
          />
        </View>
        <AnimatedView {...PASSING_TOUCHES} className="gap-3" style={raised}>
          {shots.length > 1 && (
            <CarouselDots
              count={shots.length}
              activeIndex={index}
              direction="ltr"
              activeColor={MEDIA_CHROME_FOREGROUND}
              className="self-center"
            />
          )}
          <MealShotNote
            note={note}
            writing={writing}
            onNote={onNote}
            onFocus={() => setWriting(true)}
            onBlur={() => setWriting(false)}
          />
          <View className="flex-row items-center gap-3">
            <Pressable
              testID="meal-send"
              role="button"
              aria-label={t('app:nutrition.capture.send')}
              className="min-h-13 min-w-0 flex-1 items-center justify-center rounded-full bg-brand px-4 py-1.5 active:opacity-80"
              onPress={() => {
                impactLight();
                onSend();
              }}
            >
              <Text
                className="text-center font-sans-bold text-brand-foreground text-button-cta"
                maxFontSizeMultiplier={1.2}
              >
                {t('app:nutrition.capture.send')}
              </Text>
            </Pressable>
            {onAddAnother && (
              <Pressable
                testID="meal-add-shot"
                role="button"
                aria-label={t('app:nutrition.capture.addShot')}
                onPress={onAddAnother}
                className="h-13 flex-row items-center gap-1.5 rounded-full bg-media-chrome/55 px-4 active:opacity-70"
              >
                <Icon as={PlusIcon} size={16} weight="bold" className="text-media-chrome-foreground" />
                <Text
                  className="font-sans-semibold text-media-chrome-foreground text-sm"
                  maxFontSizeMultiplier={1.2}
                >
                  {t('app:nutrition.capture.addShot')}
                </Text>
              </Pressable>
            )}
          </View>
        </AnimatedView>
      </View>
    </>
  );
}
