/*
 * Introduces the builder in three numbered chapters and supplies the notes that go with them. The
 * same screen serves a new programme and the editing of an existing plan; isPlanEdit changes only
 * some of the wording, through the ending put on translation keys. BuilderIntro and IntroNotes are
 * separate, so the caller places the notes itself and must pass both the same isPlanEdit.
 */
import { View } from 'react-native';
import type { ProgramImportWithdrawn } from '@/contracts/training/programImportRecords';
import { t } from '@/session/i18n/t';
import { StepHeading } from '@/ui/flow/stepHeading';
import { Card, CardSeparator } from '@/ui/kit/card';
import { Text } from '@/ui/kit/text/text';
import { FlowNotice } from './flowNotice';

/**
 * With an edit, intro.title becomes intro.titleEdit; otherwise the key stays as it is. Each key
 * that uses this needs both texts in the translations.
 */
const ending = (isPlanEdit: boolean) => (isPlanEdit ? 'Edit' : '');

/** What building a programme comes to, in three lines. */
export function BuilderIntro({ isPlanEdit }: { isPlanEdit: boolean }) {
  // Built on each render, so the words follow the current translation. The order gives the numbers
  // 1 to 3, and the titles serve as React keys, so no two may read the same.
  const chapters = [
    { title: t('pages:workouts.weekLabel'), caption: t('training:programBuilder.intro.weekCaption') },
    {
      title: t('training:programBuilder.intro.dayTitle'),
      caption: t('training:programBuilder.intro.dayCaption'),
    },
    {
      title: t('training:programBuilder.intro.reviewTitle'),
      caption: t(`training:programBuilder.intro.reviewCaption${ending(isPlanEdit)}`),
    },
  ];
  return (
    <View className="gap-6">
      <StepHeading
        title={t(`training:programBuilder.intro.title${ending(isPlanEdit)}`)}
        subtitle={t('training:programBuilder.intro.subtitle')}
      />
      <Card>
        {chapters.map(({ title, caption }, index) => (
          <View key={title}>
            {index > 0 && <CardSeparator />}
            <View className="flex-row items-center gap-3.5 px-4 py-3.5">
              <View className="size-8 items-center justify-center rounded-full bg-brand/12">
                <Text className="font-sans-bold text-brand text-sm">{String(index + 1)}</Text>
              </View>
              <View className="min-w-0 flex-1">
                <Text className="font-sans-semibold">{title}</Text>
                <Text className="text-muted-foreground text-sm">{caption}</Text>
              </View>
            </View>
          </View>
        ))}
      </Card>
    </View>
  );
}

interface IntroNotesProps {
  isPlanEdit: boolean;
  /**
   * Exercises to be named in a second note; with an empty list that note is left out. The names
   * are joined with commas, and the count goes along for the plural.
   */
  withdrawn: readonly ProgramImportWithdrawn[];
}

export const IntroNotes = ({ isPlanEdit, withdrawn }: IntroNotesProps) => (
  <>
    <FlowNotice testID="program-builder-intro-note">
      {t(`training:programBuilder.intro.activePlanNote${ending(isPlanEdit)}`)}
    </FlowNotice>
    {withdrawn.length > 0 && (
      <FlowNotice testID="program-builder-withdrawn-note">
        {t('training:programBuilder.intro.withdrawn', {
          count: withdrawn.length,
          names: withdrawn.map(({ name }) => name).join(', '),
        })}
      </FlowNotice>
    )}
  </>
);
