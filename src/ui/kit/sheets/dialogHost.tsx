/*
 * Shows the dialog that `currentDialog` reports and sends the pressed button's id back through
 * that dialog's `choose`. The host subscribes to the dialog store and keeps its own copy of the
 * last dialog, so `current` decides whether the modal is visible and `shown` what it contains.
 * Buttons, the system's back and the modal's close request all end in `choose`, the latter two by
 * way of `leave`.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { Modal, ScrollView, View } from 'react-native';
import { currentDialog, type DialogButton, onDialogChange } from '@/platform/dialogs';
import { GestureRoot } from '@/platform/gestureRoot';
import { takeSystemBack } from '@/platform/systemBack';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '../direction';
import { useReducedMotionPref } from '../motion';
import { Button } from '../press/button';
import type { ButtonVariant } from '../press/buttonVariants';
import { useSinglePress } from '../press/useSinglePress';
import { Text } from '../text/text';

const VARIANTS = { destructive: 'destructive', cancel: 'muted' } satisfies Record<string, ButtonVariant>;

/** The one thing to do stands out; things to choose from are equals. */
function variantOf({ kind = 'default' }: DialogButton, buttons: readonly DialogButton[]): ButtonVariant {
  // Past this line only kinds without a fixed look remain, so `VARIANTS` needs no entry for
  // "default".
  if (kind !== 'default') return VARIANTS[kind];
  // A button without a kind counts as default. One default beside a cancel is primary; two
  // defaults beside a cancel are both secondary.
  return buttons.filter((button) => !button.kind || button.kind === 'default').length > 1
    ? 'secondary'
    : 'primary';
}

/** What the system's back and Escape do. */
function leave({ buttons, choose }: NonNullable<ReturnType<typeof currentDialog>>): void {
  // Cancel wins wherever it stands, and a lone button serves as the way out. With several buttons
  // and no cancel, back chooses nothing and the dialog stays.
  const button =
    buttons.find(({ kind }) => kind === 'cancel') ?? (buttons.length === 1 ? buttons[0] : undefined);
  if (button) choose(button.id);
}

/** Draws the dialogs of `showDialog` over all else, one at a time. It stands once, at the root. */
export function DialogHost() {
  const current = useSyncExternalStore(onDialogChange, currentDialog);
  const still = useReducedMotionPref();
  // The second of two quick taps was meant for what asks, and would answer the question.
  const once = useSinglePress(current?.title ?? null);
  // The last one stays to be seen while it fades.
  const [shown, setShown] = useState(current);
  // Setting state while rendering makes React render again at once, before the old dialog is
  // drawn. The check for `current` keeps the last dialog when the store empties, and the
  // comparison ends the repetition.
  if (current && current !== shown) setShown(current);
  useEffect(() => {
    // What `takeSystemBack` returns becomes the effect's cleanup, so the handler is given up when
    // the dialog changes or the host unmounts.
    if (current) return takeSystemBack(() => leave(current));
  }, [current]);
  if (!shown) return null;

  const { title, body, choose } = shown;
  // Sorted as a copy, because `sort` would reorder the dialog's own array. Cancel goes last and
  // the others keep their order: keep (cancel), delete becomes delete, keep.
  const buttons = [...shown.buttons].sort(
    (a, b) => Number(a.kind === 'cancel') - Number(b.kind === 'cancel'),
  );
  return (
    <Modal
      transparent
      aria-label={title}
      statusBarTranslucent
      navigationBarTranslucent
      visible={current !== undefined}
      animationType={still ? 'none' : 'fade'}
      onRequestClose={() => leave(shown)}
    >
      <GestureRoot style={FILL}>
        <View
          {...RTL_ATTRIBUTE}
          className="flex-1 items-center justify-center bg-media-chrome/45 p-8"
          style={RTL_ROOT_STYLE}
        >
          <View className="max-h-full w-full max-w-85 overflow-hidden rounded-3xl bg-card shadow-hero-card">
            <ScrollView bounces={false} contentContainerClassName="gap-6 p-6">
              <View className="gap-2">
                <Text variant="title" className="text-center">
                  {title}
                </Text>
                {body && <Text className="text-center text-muted-foreground text-sm">{body}</Text>}
              </View>
              <View className="gap-2">
                {buttons.map((button) => (
                  <Button
                    key={button.id}
                    testID={`dialog-${button.id}`}
                    variant={variantOf(button, buttons)}
                    className={button.kind === 'cancel' ? '-mb-2' : undefined}
                    onPress={once(() => choose(button.id))}
                  >
                    {button.label}
                  </Button>
                ))}
              </View>
            </ScrollView>
          </View>
        </View>
      </GestureRoot>
    </Modal>
  );
}

const FILL = { flex: 1 };
