import { useIsFocused } from 'expo-router';
import { createContext, type ReactNode, use, useLayoutEffect, useReducer } from 'react';
import { View } from 'react-native';
import { type AmbientArea, useAmbient } from '@/ui/kit/ambient';
import { SCREEN_CONTENT_COLUMN } from '@/ui/kit/contentWidth';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { Header } from './header';

export type TabName = 'today' | 'nutrition' | 'training' | 'progress';

/** What the focused tab shows in the header that all tabs share. Without a title the header greets the trainee. */
export interface TabHeaderMeta {
  tab?: TabName;
  title?: string;
  subtitle?: string;
  brand?: boolean;
  overDark?: boolean;
  overLight?: boolean;
  /** The colour that the artwork under it has at its top. */
  ground?: string;
  hidden?: boolean;
  scrolled?: boolean;
}

const NOTHING_YET: TabHeaderMeta = { hidden: true };

/** An equal description changes nothing; any other replaces the one before it whole. */
function replaceMeta(current: TabHeaderMeta, next: TabHeaderMeta): TabHeaderMeta {
  const fields = Object.keys({ ...current, ...next }) as (keyof TabHeaderMeta)[];
  return fields.every((field) => current[field] === next[field]) ? current : next;
}

const ShownContext = createContext(NOTHING_YET);
const PublishContext = createContext<(meta: TabHeaderMeta) => void>(() => {});

/** Stands around the whole stack, so that the header outlives switches of tabs and screens above them. */
export function TabHeaderProvider({ children }: { children: ReactNode }) {
  const [shown, publish] = useReducer(replaceMeta, NOTHING_YET);
  return (
    <PublishContext value={publish}>
      <ShownContext value={shown}>{children}</ShownContext>
    </PublishContext>
  );
}

interface TabHeaderPublisherProps extends TabHeaderMeta {
  ambient?: AmbientArea;
}

/** Placed by a tab's screen. Nothing is taken back when it loses the focus: the next tab replaces it whole. */
export function TabHeaderPublisher({ ambient, ...meta }: TabHeaderPublisherProps): null {
  const focused = useIsFocused();
  const publish = use(PublishContext);
  const { publishArea } = useAmbient();
  // Before the frame is shown: a tab never opens under the header of another.
  useLayoutEffect(() => {
    if (!focused) return;
    publish(meta);
    if (ambient) publishArea(ambient);
  });
  return null;
}

interface TabHeaderHostProps {
  /** A tab's place in the tab bar. */
  orderOf: (tab: TabName) => number;
  /** Controls before the profile's. */
  tools?: ReactNode;
}

/** Draws the header over the tabs. */
export function TabHeaderHost({ orderOf, tools }: TabHeaderHostProps) {
  const { hidden, tab, scrolled = false, ...lines } = use(ShownContext);
  if (hidden) return null;
  return (
    <View className="absolute inset-0 items-center" style={PASS_TOUCHES}>
      <View className="flex-1" style={[SCREEN_CONTENT_COLUMN, PASS_TOUCHES]}>
        <Header {...lines} scrolled={scrolled} order={tab && orderOf(tab)} tools={tools} />
      </View>
    </View>
  );
}
