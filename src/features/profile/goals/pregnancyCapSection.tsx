/*
 * Shows a card while a pregnancy cap is in force and lets the trainee end it after a confirmation.
 * The cap is read through one hook and ended through another from the same domain module, so the
 * component keeps no state of its own. A press runs endCap, which asks first, then ends the cap,
 * then tells how it went.
 */
import type { Key } from 'react';
import { pregnancyCapDates, useEndPregnancyCap, usePregnancyCap } from '@/domain/profile/pregnancyCap';
import { t } from '@/session/i18n/t';
import { heedFailure } from '@/session/sending/tellFailure';
import { askToConfirm } from '@/session/shell/askToConfirm';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { showToast } from '@/session/shell/toasts';
import { Section } from '@/ui/chrome/section';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';

/** Says that the targets follow a pregnancy, and ends that. Without one there is nothing here. */
export function PregnancyCapSection({ textLayoutKey }: { textLayoutKey?: Key }) {
  const cap = usePregnancyCap().data?.cap;
  const end = useEndPregnancyCap();
  // Loading, a failed load without data and a trainee without a cap all look alike here: nothing
  // is drawn. The return has to stay below both hooks, since React needs them called in the same
  // order on every render.
  if (!cap) return null;

  async function endCap() {
    const isMeant = await askToConfirm({
      title: t('app:profile.pregnancyCap.offConfirmTitle'),
      body: t('app:profile.pregnancyCap.offConfirmBody'),
      confirm: t('app:profile.pregnancyCap.offConfirmAction'),
    });
    if (!isMeant) return;
    try {
      // Awaiting mutateAsync makes a failure throw into the catch below, so the toast shows only
      // once the cap has really ended.
      await end.mutateAsync();
      showToast(t('app:profile.pregnancyCap.ended'));
    } catch (error) {
      // A falsy answer from heedFailure ends the matter silently; otherwise the dialog tells of
      // the failure.
      if (!heedFailure('profile', 'end pregnancy cap', error)) return;
      tellByDialog({ title: t('app:profile.pregnancyCap.offFailed') });
    }
  }

  return (
    <Section
      title={t('app:profile.pregnancyCap.title')}
      footer={t('app:profile.pregnancyCap.footer')}
      textLayoutKey={textLayoutKey}
      cardClassName="gap-3 p-4"
    >
      <Text testID="pregnancy-cap">{t('app:profile.pregnancyCap.body')}</Text>
      <Text className="text-muted-foreground text-row-subtitle">{pregnancyCapDates(cap)}</Text>
      <GlassPillButton
        variant="activity"
        tone="destructive"
        testID="pregnancy-cap-off"
        label={t('app:profile.pregnancyCap.offCta')}
        busy={end.isPending}
        onPress={endCap}
      />
    </Section>
  );
}
