/*
 * Shows GlassPillButton in its activity form and its default form, each across the full list of
 * tones. Single cases follow for busy, disabled, a long label, hugging width and a mirrored
 * trailing icon. No state is held and the presses do nothing, so the look of a pill depends on its
 * props alone.
 */
import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { PaperPlaneRightIcon } from 'phosphor-react-native/src/icons/PaperPlaneRight';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { GalleryPage, Specimen } from '../galleryPage';

/**
 * Both specimens map over this list, and `as const` lets the entries pass as tones without a cast.
 * In the compact row the tone is also the whole label.
 */
const TONES = ['default', 'brand', 'ink', 'paper', 'plain', 'destructive', 'on-dark'] as const;
const LABEL = 'סיום האימון';
/**
 * Long and in two scripts, to show how the label shares the pill with an icon when space runs
 * short.
 */
const LONG_LABEL = 'המשך לאימון הבא: Upper Body, 45 דקות';

const nothing = () => {};

export default function PillsPage() {
  return (
    <GalleryPage>
      <Specimen name="GlassPillButton activity">
        {TONES.map((tone) => (
          <GlassPillButton
            key={tone}
            variant="activity"
            tone={tone}
            label={`${LABEL} ${tone}`}
            icon={PlayIcon}
            onPress={nothing}
          />
        ))}
        <GlassPillButton variant="activity" tone="brand" label={LABEL} onPress={nothing} busy />
        <GlassPillButton
          variant="activity"
          tone="brand"
          label={LONG_LABEL}
          onPress={nothing}
          icon={PlusIcon}
        />
        <GlassPillButton variant="activity" width="hug" label={LABEL} onPress={nothing} />
      </Specimen>
      <Specimen name="GlassPillButton compact" className="flex-row flex-wrap gap-x-3">
        {TONES.map((tone) => (
          <GlassPillButton key={tone} tone={tone} label={tone} icon={ArrowClockwiseIcon} onPress={nothing} />
        ))}
        <GlassPillButton label={LABEL} onPress={nothing} disabled />
        <GlassPillButton
          label={LABEL}
          onPress={nothing}
          icon={PaperPlaneRightIcon}
          glyphSide="trailing"
          glyphMirrored
        />
      </Specimen>
    </GalleryPage>
  );
}
