import {
  type ComponentPropsWithRef,
  createContext,
  type RefObject,
  use,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { LayoutChangeEvent, View, ViewInstance } from 'react-native';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useShake } from './useShake';

type ShownField = {
  view: RefObject<ViewInstance | null>;
  /** Draws the eye to it. */
  nudge: () => void;
};

/** The fields of the page that a flow shows, by their names, so that it can lead to them. */
export type FlowFields = Map<string, ShownField>;
export const FlowFieldsContext = createContext<FlowFields | null>(null);

type ReportFocusTail = (tail: number, field?: number) => void;
export const FlowFocusTailContext = createContext<ReportFocusTail>(() => {});

const NUDGE_REACH = 5;

interface FlowFieldProps extends Omit<ComponentPropsWithRef<typeof View>, 'ref' | 'style'> {
  field: string;
}

/** A block of a page that its flow can find. Outside a flow it is a plain view. */
export function FlowField({ field, ...rest }: FlowFieldProps) {
  const fields = use(FlowFieldsContext);
  const view = useRef<ViewInstance>(null);
  const { style, shake } = useShake(NUDGE_REACH);
  useLayoutEffect(() => {
    const shown = { view, nudge: shake };
    fields?.set(field, shown);
    return () => {
      if (fields?.get(field) === shown) fields.delete(field);
    };
  }, [fields, field, shake]);
  return <AnimatedView {...rest} ref={view} collapsable={false} style={style} />;
}

/** While a field is in use, asks the flow to keep in sight what its group shows under it. */
export function useFocusTail(focused: boolean) {
  const report = use(FlowFocusTailContext);
  const [groupHeight, setGroupHeight] = useState(0);
  const [fieldHeight, setFieldHeight] = useState(0);
  useEffect(() => {
    if (!focused) return;
    report(Math.max(0, groupHeight - fieldHeight), fieldHeight);
    return () => report(0);
  }, [report, focused, groupHeight, fieldHeight]);
  return {
    onGroupLayout: ({ nativeEvent }: LayoutChangeEvent) => setGroupHeight(nativeEvent.layout.height),
    onFieldLayout: ({ nativeEvent }: LayoutChangeEvent) => setFieldHeight(nativeEvent.layout.height),
  };
}
