import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { View, type ViewInstance } from 'react-native';
import { DRAG_SLOP, type DragAcrossSteps } from './dragAcrossSteps';

// The gesture library would be a tenth of what the first screen loads, for this one drag.

export const useDragAcross = (steps: DragAcrossSteps) => steps;

/** The finger's last moves, from which its speed is taken. */
const SPEED_OVER_MS = 80;

interface DragAcrossProps {
  gesture: DragAcrossSteps;
  children: ReactNode;
}

export function DragAcross({ gesture, children }: DragAcrossProps) {
  const area = useRef<ViewInstance>(null);
  const take = useEffectEvent((step: (steps: DragAcrossSteps) => void) => step(gesture));
  useEffect(() => {
    const element: unknown = area.current;
    if (!(element instanceof HTMLElement)) return;
    let drag = new AbortController();

    function follow(down: PointerEvent) {
      if (!down.isPrimary || down.button !== 0) return;
      drag.abort();
      drag = new AbortController();
      /** Where the drag became one. */
      let from: number | null = null;
      let moves = [down];
      take(({ onBegin }) => onBegin());

      function move(event: PointerEvent) {
        if (event.pointerId !== down.pointerId) return;
        moves = [...moves.filter(({ timeStamp }) => event.timeStamp - timeStamp < SPEED_OVER_MS), event];
        if (from === null) {
          if (Math.abs(event.clientY - down.clientY) > DRAG_SLOP) return drag.abort();
          if (Math.abs(event.clientX - down.clientX) < DRAG_SLOP) return;
          from = event.clientX;
          take(({ onActivate }) => onActivate());
        }
        const translationX = event.clientX - from;
        take(({ onUpdate }) => onUpdate({ translationX }));
      }
      function lift(event: PointerEvent) {
        if (event.pointerId !== down.pointerId) return;
        drag.abort();
        if (from === null) return;
        const last = moves.at(-1) ?? down;
        const [first = last] = moves.filter(({ timeStamp }) => event.timeStamp - timeStamp < SPEED_OVER_MS);
        const seconds = (last.timeStamp - first.timeStamp) / 1000;
        const velocityX = seconds > 0 ? (last.clientX - first.clientX) / seconds : 0;
        const translationX = last.clientX - from;
        take(({ onDeactivate }) => onDeactivate({ translationX, velocityX }));
      }
      const { signal } = drag;
      window.addEventListener('pointermove', move, { signal });
      window.addEventListener('pointerup', lift, { signal });
      window.addEventListener('pointercancel', lift, { signal });
    }

    // A mouse would take a picture, or words that it has marked, along with it.
    const stay = (event: Event) => event.preventDefault();
    element.addEventListener('dragstart', stay);
    element.addEventListener('pointerdown', follow);
    return () => {
      drag.abort();
      element.removeEventListener('dragstart', stay);
      element.removeEventListener('pointerdown', follow);
    };
  }, []);
  // A browser scrolls up and down by itself, and leaves the rest to us.
  return (
    <View ref={area} style={{ flex: 1, touchAction: 'pan-y', userSelect: 'none' } as object}>
      {children}
    </View>
  );
}
