import { requireNativeView } from 'expo';
import type { ComponentType } from 'react';
import { nativeModule } from './nativeModule';

/** Keys, pressed together, that do something in the app. */
interface KeyCommand {
  id: string;
  input: string;
  modifiers: readonly string[];
  title: string;
}

interface NativeProps {
  shortcutsJson: string;
  onKeyCommand: (event: { nativeEvent: { id: string } }) => void;
  style: object;
}

function loadView(): ComponentType<NativeProps> | null {
  if (!nativeModule<{ hasKeyCommandView?: boolean }>('DevKeyCommand')?.hasKeyCommandView) return null;
  try {
    return requireNativeView<NativeProps>('DevKeyCommand', 'DevKeyCommandView');
  } catch {
    return null;
  }
}

// The keyboard of a machine on which a phone is only a window. Most builds don't hear it.

const View = loadView();

export const isDevKeyCommandAvailable = View !== null;

const NOWHERE = { position: 'absolute', width: 0, height: 0 };

interface DevKeyCommandListenerProps {
  shortcuts: readonly KeyCommand[];
  /** Hears the id of the one that was pressed. */
  onCommand: (id: string) => void;
}

export const DevKeyCommandListener = ({ shortcuts, onCommand }: DevKeyCommandListenerProps) =>
  View && (
    <View
      style={NOWHERE}
      shortcutsJson={JSON.stringify(shortcuts)}
      onKeyCommand={({ nativeEvent }) => onCommand(nativeEvent.id)}
    />
  );
