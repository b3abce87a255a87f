/*
 * Shows a card with the answers and the targets, and below it a button that opens a sheet with a
 * note about those targets. The step keeps no state: its rows are worked out from the intake on
 * each render, and the hero picture follows the colour scheme. Whether the sheet is open is known
 * to the explainer alone, so opening it doesn't render the card again.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { type HandoffTargetsView, handoffSummaryRows } from '@/domain/intake/handoffView';
import type { IntakeAnswers } from '@/domain/intake/intakeAnswers';
import { t } from '@/session/i18n/t';
import { StepHeading } from '@/ui/flow/stepHeading';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';
import { HandoffSummaryCard } from './handoffSummaryCard';

interface SummaryStepProps {
  intake: IntakeAnswers;
  targets: HandoffTargetsView;
}

/** What the interview came to. Fills the page where there is room. */
export const SummaryStep = ({ intake, targets }: SummaryStepProps) => (
  <View className="grow gap-5">
    <StepHeading title={t('onboarding:summary.title')} subtitle={t('onboarding:summary.subtitle')} />
    <HandoffSummaryCard
      accessibilityLabel={t('onboarding:summary.artworkAlt')}
      heroSource={useScheme() === 'dark' ? 'onboarding-a15-handoff-dark.webp' : 'onboarding-a15-handoff.webp'}
      items={handoffSummaryRows(intake)}
      targets={targets}
    />
    <TargetsExplainer />
  </View>
);

function TargetsExplainer() {
  const [open, setOpen] = useState(false);
  // Blank lines in the translated note divide the paragraphs, while a single line break stays
  // inside one, so two blocks with an empty line between them give two Text elements. Each
  // paragraph is also its own React key, so no two may read the same.
  const paragraphs = t('onboarding:summary.targetsNote').split(/\n{2,}/);
  return (
    <View className="items-center">
      <GlassPillButton
        testID="targets-explainer-trigger"
        label={t('onboarding:summary.targetsNoteTrigger')}
        onPress={() => setOpen(true)}
      />
      <Sheet
        open={open}
        onClose={() => setOpen(false)}
        title={t('onboarding:summary.targetsNoteTitle')}
        initialSize="fit"
      >
        <SheetScrollView contentContainerClassName="gap-3">
          {paragraphs.map((paragraph) => (
            <Text key={paragraph}>{paragraph}</Text>
          ))}
        </SheetScrollView>
      </Sheet>
    </View>
  );
}
