/*
 * Shows how an attempt to activate a programme ended, in one of two layouts chosen by
 * result.status. A rejection lists the failed checks; any other result celebrates and lists the
 * advisories, or a single reassuring line when there are none. The view is needed only for the
 * advisories, where MeasuredLine works out the numbers behind each code.
 */
import { View } from 'react-native';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import type { ProgramImportConfirmResult } from '@/contracts/training/validatorCodes';
import { advisoryLabel, screeningCodesOf, screeningLabel } from '@/domain/program/import/importLabels';
import { t } from '@/session/i18n/t';
import { usePageHeading } from '@/ui/kit/headedPages';
import { UmoInDisc } from '@/ui/kit/image/umoFigure';
import { Text } from '@/ui/kit/text/text';
import { FlowNotice } from './flowNotice';
import { MeasuredLine } from './measuredLine';
import { NoteCard } from './noteCard';
import { Observation } from './observation';

/** What became of a programme that the trainee wanted to make theirs. */
export function ImportOutcome({
  result,
  view,
}: {
  /**
   * The status tells the two shapes apart: failedChecks is read only on a rejection, advisories
   * only after that branch has returned.
   */
  result: ProgramImportConfirmResult;
  view: ProgramImportView;
}) {
  // The failed checks pass through screeningCodesOf first, and the codes it gives serve as key,
  // testID and label, so they need to be distinct.
  if (result.status === 'rejected') {
    return (
      <View className="gap-4 pt-4">
        <Heading title={t('training:programImport.outcome.rejectedTitle')} />
        <NoteCard title={t('training:programImport.outcome.rejectedBody')}>
          {screeningCodesOf(result.failedChecks).map((code) => (
            <Observation key={code} testID={`program-import-failed-${code}`}>
              {screeningLabel(code)}
            </Observation>
          ))}
        </NoteCard>
      </View>
    );
  }
  const { advisories } = result;
  // Switches four things together: the card's title, its note, the reassuring line and the closing
  // remark. An activated programme may still have advice, so this says nothing about success.
  const hasAdvice = advisories.length > 0;
  return (
    <View className="gap-4 pt-4">
      <UmoInDisc pose="celebrate" size="sm" />
      <Heading
        title={t('training:programImport.outcome.activatedTitle')}
        body={t('training:programImport.outcome.activatedBody')}
      />
      <NoteCard
        title={t(`training:programImport.outcome.${hasAdvice ? 'advisoriesTitle' : 'observationsTitle'}`)}
        note={hasAdvice ? t('training:programImport.outcome.advisoriesNote') : undefined}
      >
        {advisories.map((code) => (
          <Observation key={code} testID={`program-import-advisory-${code}`}>
            <Text className="text-sm">{advisoryLabel(code)}</Text>
            <MeasuredLine code={code} view={view} />
          </Observation>
        ))}
        {!hasAdvice && (
          <Observation ok testID="program-import-no-advisories">
            {t('training:programImport.outcome.observationsNone')}
          </Observation>
        )}
      </NoteCard>
      {hasAdvice && (
        <FlowNotice testID="program-import-remarks-note">
          {t('training:programImport.outcome.remarksStayNote')}
        </FlowNotice>
      )}
    </View>
  );
}

/**
 * Both layouts use this heading, and each renders it once. The ref from usePageHeading marks the
 * title as the heading of the page, so a second Heading in one layout would compete for that role.
 */
const Heading = ({ title, body }: { title: string; body?: string }) => (
  <View className="items-center gap-1">
    <Text ref={usePageHeading()} variant="heading" className="text-center text-2xl">
      {title}
    </Text>
    {body && <Text className="text-center text-muted-foreground">{body}</Text>}
  </View>
);
