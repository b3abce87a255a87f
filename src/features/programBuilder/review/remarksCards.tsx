/*
 * Turns the coach's remarks into cards: codes that block first, then advice, each with its label,
 * its measured value and a way to fix it. Where either kind is absent, a line in the second card
 * says so. Only when both are absent do the time figures of the week follow. Nothing at all is
 * drawn until the remarks are ready.
 */
import { View } from 'react-native';
import type { ProgramImportRemarks } from '@/contracts/training/programImport';
import type { ProgramImportDraft, ProgramImportView } from '@/contracts/training/programImportRecords';
import { advisoryFix, advisoryLabel, screeningLabel } from '@/domain/program/import/importLabels';
import { t } from '@/session/i18n/t';
import { Text } from '@/ui/kit/text/text';
import { FlowNotice } from '../notes/flowNotice';
import { MeasuredLine } from '../notes/measuredLine';
import { NoteCard } from '../notes/noteCard';
import { Observation } from '../notes/observation';
import { approximateTime } from '../notes/remarks';

interface RemarksCardsProps {
  /**
   * Supplies the measured values beside the advice, and the draft for the time figures.
   */
  view: ProgramImportView;
  remarks: ProgramImportRemarks | undefined;
}

/** What the coach says of the week: what must be changed, and what had better be. */
export function RemarksCards({ view, remarks }: RemarksCardsProps) {
  // Covers both remarks that have not arrived and those with any other status. It also narrows the
  // type, so the lists can be read below.
  if (remarks?.status !== 'ready') return null;
  // Renamed because `remarks` is already the name of the whole object.
  const { blocking, remarks: advice } = remarks;
  // With 1 blocking code and no advice, the first card holds the code, the second says there is no
  // advice, and the time figures stay away. With neither, the second card has two reassuring lines
  // and the figures follow.
  return (
    <View testID="program-builder-remarks" className="gap-3">
      {blocking.length > 0 && (
        <NoteCard
          title={t('training:programImport.screening.blockingTitle')}
          note={t('training:programImport.screening.blockingNote')}
        >
          {blocking.map((code) => (
            <Observation key={code}>{screeningLabel(code)}</Observation>
          ))}
        </NoteCard>
      )}
      <NoteCard
        title={t(
          `training:programImport.outcome.${advice.length > 0 ? 'advisoriesTitle' : 'observationsTitle'}`,
        )}
        note={advice.length > 0 ? t('training:programImport.outcome.advisoriesNote') : undefined}
      >
        {advice.map((code) => (
          <Observation key={code} testID={`program-builder-remark-${code}`}>
            <Text className="font-sans-semibold text-sm">{advisoryLabel(code)}</Text>
            <MeasuredLine code={code} view={view} />
            <Text className="text-sm">
              <Text className="font-sans-bold text-brand text-sm">
                {`${t('training:programImport.advisoryFixLabel')} `}
              </Text>
              {advisoryFix(code)}
            </Text>
          </Observation>
        ))}
        {advice.length === 0 && (
          <Observation ok>{t('training:programImport.outcome.observationsNone')}</Observation>
        )}
        {blocking.length === 0 && (
          <Observation ok>{t('training:programImport.screening.blockingNone')}</Observation>
        )}
      </NoteCard>
      {advice.length > 0 && <FlowNotice>{t('training:programImport.outcome.remarksStayNote')}</FlowNotice>}
      {advice.length + blocking.length === 0 && <WeekTimes draft={view.draft} />}
    </View>
  );
}

/**
 * Adds up the estimated minutes of the sessions and finds the longest one.
 */
function WeekTimes({ draft: { sessions } }: { draft: ProgramImportDraft }) {
  // A session without an estimate becomes an empty array, which `flatMap` removes. An estimate of
  // 0 is kept, as `??` replaces only null and undefined.
  const minutes = sessions.flatMap(({ estimatedMinutes }) => estimatedMinutes ?? []);
  // Must come before the maximum, which would be `-Infinity` for an empty list.
  if (minutes.length === 0) return null;
  // Sessions of 60 and 75 minutes and one without an estimate give 135 for the week and 75 for the
  // longest. `as const` keeps the first items as literal types, from which the translation keys
  // below are built.
  const rows = [
    ['numbersWeekTime', minutes.reduce((sum, one) => sum + one, 0)],
    ['numbersLongest', Math.max(...minutes)],
  ] as const;
  return (
    <NoteCard title={t('training:programBuilder.review.numbersTitle')}>
      {rows.map(([key, amount]) => (
        <View key={key} className="flex-row justify-between gap-3">
          <Text className="min-w-0 flex-1 text-sm">{t(`training:programBuilder.review.${key}`)}</Text>
          <Text className="text-muted-foreground text-sm">{approximateTime(amount)}</Text>
        </View>
      ))}
    </NoteCard>
  );
}
