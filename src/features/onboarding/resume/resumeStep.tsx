/*
 * Renders the page that greets a returning trainee, from a single summary of the interview. The
 * heading states how much is left, and the card below lists the last finished items, followed by
 * the step that comes next. Finished and coming items share one row layout and differ in badge,
 * colours and what stands at the end. The wording of the finished items and of the status comes
 * from the checklist module, so this code only lays it out.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { CheckCircleIcon } from 'phosphor-react-native/src/icons/CheckCircle';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import type { KycStep } from '@/contracts/intake/steps';
import type { KycResumeSummary } from '@/domain/intake/steps';
import { t } from '@/session/i18n/t';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Card, CardSeparator } from '@/ui/kit/card';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { StatusTag } from '@/ui/kit/statusTag';
import { Text } from '@/ui/kit/text/text';
import { resumeCompleted, resumeStatus } from './checklist';

/**
 * Steps without an entry fall back to the check circle, so a new step needs no change here.
 */
const NEXT_ICONS: Partial<Record<KycStep, Glyph>> = {
  n01: ForkKnifeIcon,
  t01: BarbellIcon,
  t02: BarbellIcon,
};

/** Welcomes a trainee back to an open interview: what is saved, and what comes next. */
export const ResumeStep = ({ summary }: { summary: KycResumeSummary }) => (
  <View className="gap-8">
    <StepHeading title={t('onboarding:resumeScreen.title')} subtitle={resumeStatus(summary)} />
    <View className="gap-3">
      <ResumeChecklist summary={summary} />
      <Text className="text-muted-foreground text-sm">{t('onboarding:resumeScreen.subtitle')}</Text>
    </View>
  </View>
);

/**
 * The coming step is always the last row, so each finished row can carry a separator below it.
 * With nothing finished the card holds that one row and no line. Labels serve as keys, so they
 * have to differ among the finished items shown, of which there are at most two.
 */
const ResumeChecklist = ({ summary }: { summary: KycResumeSummary }) => (
  <Card role="group" aria-label={t('ui:resumeChecklist.a11y')}>
    {resumeCompleted(summary).map((item) => (
      <Fragment key={item.label}>
        <Row {...item} badge={CheckIcon} done />
        <CardSeparator className="mx-4" />
      </Fragment>
    ))}
    <Row
      label={t('onboarding:resume.nextLabel', { label: summary.nextLabel })}
      detail={
        summary.nextStep === 'summary'
          ? t('onboarding:resume.nextDetail.quickCheck')
          : t('onboarding:resume.nextDetail.halfMinute')
      }
      badge={NEXT_ICONS[summary.nextStep] ?? CheckCircleIcon}
      trailing={<StatusTag icon={null} label={t('ui:resumeChecklist.hereTag')} className="self-center" />}
    />
  </Card>
);

interface RowProps {
  label: string;
  detail: string;
  /**
   * Takes the icon component itself, not an element, because the row sets its size, weight and
   * colour.
   */
  badge: Glyph;
  /**
   * Left out for the coming step, which then gets the muted badge.
   */
  done?: boolean;
  /**
   * Stands after the texts and keeps its own width, while the texts take the rest of the row and
   * may shrink.
   */
  trailing?: ReactNode;
}

const Row = ({ label, detail, badge, done = false, trailing }: RowProps) => (
  <View className="flex-row items-center gap-3 px-4 py-3">
    <View className={cn('size-8 items-center justify-center rounded-lg', done ? 'bg-brand/10' : 'bg-muted')}>
      <Icon
        as={badge}
        preset="compact"
        weight="bold"
        className={done ? 'text-brand' : 'text-secondary-accent'}
      />
    </View>
    <View className="min-w-0 flex-1">
      <Text className="font-sans-semibold text-sm">{label}</Text>
      <Text className="text-muted-foreground text-xs">{detail}</Text>
    </View>
    {trailing}
  </View>
);
