import { createContext, type RefObject, useRef, useState } from 'react';
import type { LayoutChangeEvent, ViewInstance } from 'react-native';
import { MEASURED_SHEET_MIN_HEIGHT } from './sheetMetrics';
import type { SheetMotion } from './sheetMotion';

type ChromePart = 'header' | 'footer';

interface SheetBody {
  /** Holds the body. Its height is asked for, so that nothing draws again when it changes. */
  frame: RefObject<ViewInstance | null>;
  /** Takes the body's height, in a sheet that is as tall as its content. */
  report: ((height: number) => void) | null;
  /** How much of the body's foot is covered, by the dock or the system's bar. */
  dockHeight: number;
  /** The body stands in from the edges. */
  inset: boolean;
  motion: SheetMotion;
}

/** What a sheet tells its body. */
export const SheetBodyContext = createContext<SheetBody | null>(null);

interface Measuring {
  on: boolean;
  /** What has to be measured before there is a height at all. */
  chrome: ChromePart[];
  floor?: number;
  /** Otherwise heights only grow, so that a sheet stands still while its content changes. */
  shrinks?: boolean;
}

/** Adds what a sheet holds up to the height it should rest at. */
export function useSheetContentHeight({
  on,
  chrome,
  floor = MEASURED_SHEET_MIN_HEIGHT,
  shrinks = false,
}: Measuring) {
  /** What was measured last. */
  const parts = useRef({ header: 0, footer: 0, body: 0 });
  const [measured, setMeasured] = useState<ChromePart[]>([]);
  const [chromeHeight, setChromeHeight] = useState(0);
  const [bodyHeight, setBodyHeight] = useState(0);

  const reportChrome = (part: ChromePart, height: number) => {
    parts.current[part] = height;
    if (!on) return;
    if (height > 0) setMeasured((known) => (known.includes(part) ? known : [...known, part]));
    const total = parts.current.header + parts.current.footer;
    setChromeHeight((held) => (shrinks || total > held + TOLERANCE ? total : held));
  };
  const report = (height: number) => {
    parts.current.body = height;
    setBodyHeight((held) => (shrinks || height > held + TOLERANCE ? height : held));
  };
  /** Comes down to what the parts measure now. */
  const reset = () => {
    setChromeHeight(parts.current.header + parts.current.footer);
    setBodyHeight(parts.current.body);
  };

  const ready = on && chrome.every((part) => measured.includes(part)) && bodyHeight > 0;
  return {
    measure: {
      header: (event: LayoutChangeEvent) => reportChrome('header', event.nativeEvent.layout.height),
      footer: (event: LayoutChangeEvent) => reportChrome('footer', event.nativeEvent.layout.height),
    },
    reportChrome,
    report: on ? report : null,
    reset,
    restingHeight: ready ? Math.ceil(Math.max(floor, chromeHeight + bodyHeight)) : undefined,
  };
}

const TOLERANCE = 0.5;
