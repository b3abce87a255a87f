/*
 * Shows an attached training session as a link card: title, focus and rough length at the top,
 * then one section for each part that sessionGroups makes of the exercises. The order of sections
 * and rows is settled there, and this component draws them as they come. Pressing the card leads
 * to the training screen, not to this one session.
 */
import { useRouter } from 'expo-router';
import { Fragment } from 'react';
import { View } from 'react-native';
import type { AttachedWorkout } from '@/contracts/chat/messages';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { useLineLimit } from '@/ui/kit/text/useLineLimit';
import { PlanSectionHead } from '@/ui/plan/planSectionHead';
import { LinkCard } from './linkCard';
import { sessionGroups } from './sessionGroups';

/** A session of the programme with all its exercises. */
export function SessionCard({ session }: { session: Extract<AttachedWorkout, { kind: 'session' }> }) {
  // dismissTo goes back to a training screen that is already on the stack, where push would lay a
  // second one over the chat.
  const router = useRouter();
  const most = useLineLimit();
  // The exercises come in the order of the session; sessionGroups may move them between sections,
  // but keeps that order within each.
  const { title, focus, estimatedMinutes, exercises } = session;
  // False when there is no estimate, so that filter(Boolean) drops it together with its separator.
  // A null focus and 45 minutes give the minutes alone, without a leading dot.
  const minutes =
    estimatedMinutes !== null &&
    t('training:programBuilder.day.approxMinutes', { minutes: fmt(estimatedMinutes) });
  return (
    <LinkCard
      picture={null}
      title={title}
      details={[{ text: [focus, minutes].filter(Boolean).join(' · '), lines: 2 }]}
      accessibilityLabel={t('app:chatCards.openSession', { name: title })}
      onPress={() => router.dismissTo('/training')}
    >
      {sessionGroups(exercises).map(({ key, name, icon, muscle, rows }) => (
        <Fragment key={key}>
          <CardSeparator />
          <View className="gap-1.5 px-3.5 py-2.5">
            <PlanSectionHead icon={icon} name={name} muscle={muscle} />
            {rows.map((row, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: an exercise may stand there twice.
              <View key={index}>
                <Text numberOfLines={most(2)} className="font-sans-semibold text-sm">
                  {row.name}
                </Text>
                <NumericText numberOfLines={most(2)} className="text-muted-foreground text-sm">
                  {row.meta}
                </NumericText>
              </View>
            ))}
          </View>
        </Fragment>
      ))}
    </LinkCard>
  );
}
