/*
 * Shows the week that one preset would give, lists what it would change, and lets the trainee take
 * it. usePresetPreview supplies the week, the change lines and the wishes, while useTakePreset
 * holds how far the taking has come. The body is drawn from the preview, and the footer from both:
 * a press hands wishes and planId to take, and the new state then gives a busy button, a notice
 * above the button, or a time proposal card in place of both. Leaving is tied to state too, once
 * the preset is taken or when the address names no known split.
 */
import { useRouter } from 'expo-router';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { programPresetCopy } from '@/domain/program/presets/presetCopy';
import { type TakeState, useTakePreset } from '@/domain/program/presets/useTakePreset';
import { announceProgramChanged } from '@/domain/program/programChanged';
import {
  PROGRAM_OFFLINE_COPY,
  PROGRAM_THROTTLED_COPY,
  programRefusalCopy,
} from '@/domain/program/programCopy';
import { t } from '@/session/i18n/t';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { useLeaveWhenSeen } from '@/ui/chrome/useLeaveWhenSeen';
import { Card, CardSeparator } from '@/ui/kit/card';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { Button } from '@/ui/kit/press/button';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ProgramRefusalAskUmo } from '../recovery/refusalActions';
import { ProgramDayList } from '../screen/programDayList';
import { ProgramPage } from '../screen/programPage';
import { ProgramTimeProposalCard } from '../state/timeProposalCard';
import { demandLabel } from './demandWords';
import { ProgramSectionHeading } from './sectionHeading';
import { usePresetPreview } from './usePresetPreview';

/** The week that a preset would give, before it takes the place of the programme. */
export function PresetPreviewScreen() {
  const router = useRouter();
  const preview = usePresetPreview();
  const { split, demand, sessions, changes, firstProgram, wishes, planId, failed, loading } = preview;
  const label = split && programPresetCopy(split).label;

  // The callback has to be made before the early return below, since hooks must run in the same
  // order on every render. So label may still be missing here, and the empty fallback keeps the
  // text parameter a string. The count is that of the previewed week, not the number of days asked
  // for.
  const { state, take, forget } = useTakePreset(() => {
    const count = preview.sessionsPerWeek;
    announceProgramChanged(
      t('training:programChanged.detail', {
        split: label ?? '',
        sessions: t('training:programPresets.sessions', { count, amount: count }),
        demand: demandLabel(demand),
      }),
    );
  });
  const isTaken = state.kind === 'taken';
  useLeaveWhenSeen(isTaken, () => router.dismissTo('/training'));
  // Without a known split there is nothing to preview, so the page leaves by way of leaveRoute,
  // with /training as the route handed to it. It renders nothing in the meantime.
  useLeaveWhenSeen(!split, () => leaveRoute(router, '/training'));
  // Stands after all the hooks of this component. Below it both split and label are known to be
  // set.
  if (!split || !label) return null;

  // These two states turn the button off. After failed or refused it stays on, so the trainee can
  // press again from the same place.
  const isHeldUp = state.kind === 'blocked' || state.kind === 'throttled';
  // The change list is also empty while there is no week, so this covers both a preset that
  // changes nothing and a preview that hasn't come yet.
  const canTake = changes.length > 0 && !isHeldUp;
  // Taken counts as building, so the button stays busy and the text doesn't fall back to the idle
  // line between the answer and the moment the page leaves.
  const isBuilding = state.kind === 'pending' || isTaken;
  const chooseOther = () => router.dismissTo('/program-presets');
  return (
    <ProgramPage
      title={t('training:programPreview.title')}
      subtitle={`${label} · ${demandLabel(demand)}`}
      footer={
        state.kind === 'proposed' ? (
          <ProgramTimeProposalCard proposal={state} firstProgram={firstProgram} onDismiss={forget} />
        ) : (
          sessions && (
            <>
              <Outcome state={state} onChooseOther={chooseOther} />
              <View className="gap-2">
                {(state.kind === 'idle' || isBuilding) && (
                  <Text aria-live="polite" className="text-center text-muted-foreground text-xs">
                    {isBuilding
                      ? t('training:program.loading.buildingPlan')
                      : t('training:programPreview.canReturn')}
                  </Text>
                )}
                <GlassPillButton
                  variant="activity"
                  tone="brand"
                  testID="program-preview-take"
                  label={
                    firstProgram ? t('training:programRecovery.takeFirst') : t('training:programPreview.take')
                  }
                  busy={isBuilding}
                  disabled={!canTake}
                  onPress={() => wishes && take({ wishes, planId })}
                />
              </View>
            </>
          )
        )
      }
    >
      {failed && (
        <Notice
          title={PROGRAM_OFFLINE_COPY.title}
          message={PROGRAM_OFFLINE_COPY.detail}
          action={<GlassPillButton label={t('common:actions.retry')} onPress={() => preview.retry()} />}
        />
      )}
      {loading && !failed && !sessions && (
        <Text aria-live="polite" className="text-muted-foreground text-sm">
          {t('training:programPresets.checking')}
        </Text>
      )}
      {!sessions && !failed && !loading && (
        <Notice
          title={label}
          message={t('training:programPreview.unfit')}
          action={<GlassPillButton label={t('training:programPreview.otherPresets')} onPress={chooseOther} />}
        />
      )}
      {sessions && (
        <>
          <Changes lines={changes} />
          {changes.length > 0 && !firstProgram && (
            <Notice
              title={t('training:programPreview.closesTitle')}
              message={t('training:programPreview.closesDetail')}
            />
          )}
          <ProgramDayList sessions={sessions} />
        </>
      )}
    </ProgramPage>
  );
}

/**
 * The text of a line is also its key, so two equal lines in one list would clash. A separator goes
 * above each line but the first: three lines get two separators. An empty list gives one sentence
 * instead of an empty card.
 */
const Changes = ({ lines }: { lines: readonly string[] }) => (
  <View className="gap-3">
    <ProgramSectionHeading title={t('training:programPreview.changesTitle')} />
    <Card testID="program-preview-changes">
      {lines.length === 0 && (
        <Text className="p-4 text-muted-foreground text-sm">{t('training:programPreview.noChange')}</Text>
      )}
      {lines.map((line, index) => (
        <View key={line}>
          {index > 0 && <CardSeparator />}
          <NumericText className="px-4 py-3 text-sm">{line}</NumericText>
        </View>
      ))}
    </Card>
  </View>
);

/**
 * Has no tone or icon, because Notice sets both; action is left out where the page already offers
 * a way on.
 */
interface NoticeProps {
  title: string;
  message: string;
  action?: ReactNode;
}

const Notice = (notice: NoticeProps) => <NoticeBanner tone="caution" icon={InfoIcon} {...notice} />;

/** Why the preset wasn't taken, and the way on. It stands where the trainee has just pressed. */
function Outcome({ state, onChooseOther }: { state: TakeState; onChooseOther: () => void }) {
  // Called ahead of the switch, though only the blocked case uses it, because a hook may not
  // depend on which case is drawn.
  const router = useRouter();
  switch (state.kind) {
    // The take button is off in this state, so the notice brings its own way on, to the workout.
    case 'blocked':
      return (
        <Notice
          title={t('training:programPreview.blockedTitle')}
          message={t('training:programPreview.blockedDetail')}
          action={
            <GlassPillButton
              label={t('training:programPreview.toWorkout')}
              onPress={() => router.dismissTo('/training')}
            />
          }
        />
      );
    // No action here, and the take button is off as well: the notice only tells why.
    case 'throttled':
      return <Notice title={PROGRAM_THROTTLED_COPY.title} message={PROGRAM_THROTTLED_COPY.detail} />;
    // Uses the same offline words as a failed preview, but needs no retry button, since the take
    // button below stays on and does that work.
    case 'failed':
      return <Notice title={PROGRAM_OFFLINE_COPY.title} message={PROGRAM_OFFLINE_COPY.detail} />;
    // The reason and the failed checks go both to the copy and to ProgramRefusalAskUmo, so the
    // words shown and the question that can be asked rest on the same refusal.
    case 'refused': {
      const { title, detail } = programRefusalCopy(state.reason, state.failedChecks);
      return (
        <>
          <Notice title={title} message={detail} />
          <View className="flex-row items-center gap-2">
            <Button
              variant="secondary"
              className="flex-auto"
              testID="program-preview-other"
              onPress={onChooseOther}
            >
              {t('training:programPreview.otherPresets')}
            </Button>
            <View className="flex-auto">
              <ProgramRefusalAskUmo reason={state.reason} failedChecks={state.failedChecks} />
            </View>
          </View>
        </>
      );
    }
    // Idle, pending and taken have their line of text above the button instead, and a proposal
    // replaces the whole footer, so none of them needs a notice here.
    default:
      return null;
  }
}
