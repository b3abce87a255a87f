/*
 * Shows pictures and figures: a blurred image that changes its source, a picture that opens in a
 * Lightbox, the Umo figures and the state messages. Enlarging keeps its state to itself, and the
 * page holds only the choice between the day and night image. The rest is static and mapped from
 * lists of sizes and tones.
 */
import { useRef, useState } from 'react';
import { Pressable, View, type ViewInstance } from 'react-native';
import { BlurImage } from '@/ui/kit/image/blurImage';
import { UmoFace, UmoInDisc } from '@/ui/kit/image/umoFigure';
import { Button } from '@/ui/kit/press/button';
import { StateMessage } from '@/ui/kit/stateMessage';
import { Lightbox } from '@/ui/lightbox/lightbox';
import type { Frame } from '@/ui/lightbox/lightboxGeometry';
import { GalleryPage, Specimen } from '../galleryPage';

const LATER = 'לא עכשיו';

const GO_ON = 'להמשיך';

const CHANGE = 'תמונה אחרת';

const FIGURES = ['lg', 'md', 'drawer', 'sm'] as const;
const TONES = ['ours', 'empty', 'needs-you', 'working', 'wait'] as const;
const TITLE = 'עוד אין כאן אימונים';
const BODY = 'כשהתוכנית שלך תהיה מוכנה, כל האימונים יחכו לך כאן.';

/**
 * Zero insets on each side leave the whole thumbnail in view.
 */
const WHOLE = { left: 0, right: 0, top: 0, bottom: 0, topRadius: 16 };

/** A picture that fills the screen at a touch. */
function Enlarging() {
  // Points at the thumbnail's native view, which has to be mounted before it can be measured.
  const box = useRef<ViewInstance>(null);
  // One state answers two questions: null means closed, a frame means open and says where the
  // picture starts from. The lightbox therefore can't be open without an origin.
  const [origin, setOrigin] = useState<Frame | null>(null);
  // The measurement comes back through a callback, so the lightbox opens when it arrives and not
  // within the press itself. It is taken anew for each press, in window coordinates, so scrolling
  // the page in between does no harm. Without a mounted view the press does nothing.
  const open = () =>
    box.current?.measureInWindow((x, y, width, height) => setOrigin({ x, y, width, height }));
  return (
    <>
      <Pressable ref={box} testID="enlarge" className="w-40" onPress={open}>
        <BlurImage source="meal-chicken-rice-salad.webp" className="aspect-square rounded-card" />
      </Pressable>
      <Lightbox
        open={origin !== null}
        source="meal-chicken-rice-salad.webp"
        name="עוף, אורז וסלט"
        aspectRatio={1}
        origin={origin}
        mask={WHOLE}
        onClose={() => setOrigin(null)}
      />
    </>
  );
}

export default function PicturesPage() {
  // Swaps the source on the same BlurImage instance instead of mounting another, so what shows is
  // a change of picture and not a first load.
  const [night, setNight] = useState(false);
  return (
    <GalleryPage>
      <Specimen name="BlurImage">
        <BlurImage
          source={night ? 'today-hero-night.webp' : 'today-hero.webp'}
          className="h-48 rounded-card"
        />
        <Button testID="change" variant="secondary" onPress={() => setNight(!night)}>
          {CHANGE}
        </Button>
      </Specimen>
      <Specimen name="Lightbox" className="items-start">
        <Enlarging />
      </Specimen>
      <Specimen name="UmoFace" className="flex-row items-center gap-3">
        <UmoFace />
        <UmoFace tile />
      </Specimen>
      <Specimen name="UmoInDisc" className="gap-4">
        {FIGURES.map((size) => (
          <UmoInDisc key={size} pose="celebrate" size={size} />
        ))}
        <View className="rounded-card bg-artwork-day-sky p-4">
          <UmoInDisc pose="steady" size="sm" surface="artwork" />
        </View>
      </Specimen>
      <Specimen name="StateMessage">
        <StateMessage
          tone="needs-you"
          title={TITLE}
          body={BODY}
          actions={
            <>
              <Button>{GO_ON}</Button>
              <Button variant="secondary">{LATER}</Button>
            </>
          }
        />
        {TONES.map((tone) => (
          <StateMessage key={tone} tone={tone} layout="inline" title={TITLE} body={BODY} />
        ))}
      </Specimen>
    </GalleryPage>
  );
}
