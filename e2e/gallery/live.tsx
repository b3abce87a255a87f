/*
 * Shows toasts and live workout pills over a gallery page. The buttons call showToast, which takes
 * no reference to a host; ToastHost is mounted once, as the last child of GalleryApp, after the
 * page and the pills. The pills keep their own state and sit outside GalleryPage, since they are
 * placed from the bottom of the screen and not in the page's column.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ToastHost } from '@/app/inside/toastHost';
import { LiveWorkoutPill } from '@/app/live/liveWorkoutPill';
import type { ToastTone } from '@/session/shell/reducer';
import { showToast } from '@/session/shell/toasts';
import { livePillBottom, livePillStackBottom } from '@/ui/chrome/pillMetrics';
import { Button } from '@/ui/kit/press/button';
import { useFontScale } from '@/ui/kit/text/textScale';
import { GalleryApp } from '../galleryApp';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * Typed by ToastTone, so a tone without a text fails to compile. Object.entries widens the keys to
 * string, which is why the tone is cast back at the call.
 */
const TOASTS: Record<ToastTone, string> = {
  receipt: 'הארוחה נשמרה',
  notice: 'אין חיבור. נשמור כשיחזור.',
  failure: 'השמירה לא הצליחה. אפשר לנסות שוב בעוד רגע.',
};

export default function LivePage() {
  return (
    <GalleryApp>
      <GalleryPage>
        <Toasts />
      </GalleryPage>
      <Pills />
      <ToastHost />
    </GalleryApp>
  );
}

function Toasts() {
  const undo = { label: 'ביטול', run: () => {} };
  return (
    <Specimen name="Toasts">
      {Object.entries(TOASTS).map(([tone, msg]) => (
        <Button key={tone} variant="secondary" onPress={() => showToast(msg, { tone: tone as ToastTone })}>
          {tone}
        </Button>
      ))}
      <Button variant="secondary" onPress={() => showToast('המשקל נשמר', { action: undo })}>
        with an action
      </Button>
    </Specimen>
  );
}

/** A workout over a walk, as the tabs stack them. */
function Pills() {
  const [workout, setWorkout] = useState(true);
  const bottom = livePillBottom(66);
  // Built on the lower pill's offset and the font scale, so the upper pill moves along when either
  // changes.
  const upper = livePillStackBottom(bottom, useFontScale());
  // Turns an age into an ISO start time: 12 minutes is 720,000 ms before now.
  const ago = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();
  // Kept in state so the times are taken once. Computed on each render, they would slide forward
  // and a toggle would set the workout back to 12 minutes.
  const [since] = useState({ walk: ago(82), workout: ago(12) });
  return (
    <>
      <View className="absolute inset-x-5 bottom-4">
        <Button variant="ghost" onPress={() => setWorkout(!workout)}>
          workout comes and goes
        </Button>
      </View>
      <LiveWorkoutPill
        title="הליכה"
        startedAt={since.walk}
        bottom={bottom}
        resumeLabel="חזרה להליכה"
        elapsedLabel="זמן"
        onResume={() => {}}
      />
      {workout && (
        <LiveWorkoutPill
          title="כל הגוף"
          startedAt={since.workout}
          glance={{ exerciseName: 'לחיצת חזה בשיפוע עם משקולות', setOrdinal: 2, setTotal: 4, ratio: 0.456 }}
          bottom={upper}
          resumeLabel="חזרה לאימון"
          elapsedLabel="זמן האימון"
          onResume={() => {}}
        />
      )}
    </>
  );
}
