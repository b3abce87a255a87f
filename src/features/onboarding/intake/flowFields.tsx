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
import { type LayoutChangeEvent, View, type ViewInstance } from 'react-native';

/** The fields of the page that a flow shows, by their names, so that it can scroll to them. */
export type FlowFields = Map<string, RefObject<ViewInstance | null>>;
export const FlowFieldsContext = createContext<FlowFields | null>(null);

type ReportFocusTail = (tail: number, field?: number) => void;
export const FlowFocusTailContext = createContext<ReportFocusTail>(() => {});

interface FlowFieldProps extends Omit<ComponentPropsWithRef<typeof View>, 'ref'> {
  field: string;
}

/** A block of a page that its flow can find. Outside a flow it is a plain view. */
export function FlowField({ field, ...rest }: FlowFieldProps) {
  const fields = use(FlowFieldsContext);
  const view = useRef<ViewInstance>(null);
  useLayoutEffect(() => {
    fields?.set(field, view);
    return () => {
      if (fields?.get(field) === view) fields.delete(field);
    };
  }, [fields, field]);
  return <View {...rest} ref={view} collapsable={false} />;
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
