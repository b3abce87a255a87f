import { useState } from 'react';
import { View } from 'react-native';
import { BlurImage } from '@/ui/kit/blurImage';
import { Button } from '@/ui/kit/button';
import { StateMessage } from '@/ui/kit/stateMessage';
import { UmoFace, UmoInDisc } from '@/ui/kit/umoFigure';
import { GalleryPage, Specimen } from '../galleryPage';

const LATER = 'לא עכשיו';

const GO_ON = 'להמשיך';

const CHANGE = 'תמונה אחרת';

const FIGURES = ['lg', 'md', 'drawer', 'sm'] as const;
const TONES = ['ours', 'empty', 'needs-you', 'working', 'wait'] as const;
const TITLE = 'עוד אין כאן אימונים';
const BODY = 'כשהתוכנית שלך תהיה מוכנה, כל האימונים יחכו לך כאן.';

export default function PicturesPage() {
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
