/*
 * Draws a logged meal as a pressable card, with detailLine giving its second line, and leads from
 * there to the logged-meal screen.
 */
import { useRouter } from 'expo-router';
import type { ConversationMessage } from '@/contracts/chat/messages';
import { gramsOf } from '@/domain/meals/words/nutrientWords';
import { localTimeOf } from '@/session/days/dates';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { LinkCard } from './linkCard';

type AttachedMeal = NonNullable<ConversationMessage['attachedMeal']>;

/** "512 קל׳ · 38 ג׳ חלבון · 13:05" */
export function detailLine({ calories, proteinG, loggedAt }: AttachedMeal): string {
  const moment = new Date(loggedAt);
  // Only null drops a part, so 0 calories are still told. With 512 calories, null protein and an
  // unreadable time, the calories stand alone, without a separator.
  return [
    calories === null ? null : t('common:values.kcalShort', { amount: fmt(calories) }),
    proteinG === null ? null : gramsOf(proteinG, 'protein'),
    Number.isNaN(moment.getTime()) ? null : localTimeOf(moment),
  ]
    .filter((part) => part !== null)
    .join(' · ');
}

/** A meal that the trainee has logged. */
export function MealCard({ meal }: { meal: AttachedMeal }) {
  const router = useRouter();
  const { mealId, title, loggedAt, imageUrl, imageBlurhash } = meal;
  // It may stand under another id by now.
  const trace = { name: title, at: loggedAt };
  // The picture needs both its URL and its blurhash; if either is missing, the card gets null. The
  // trace goes along as route params beside the id.
  return (
    <LinkCard
      picture={imageUrl && imageBlurhash ? { uri: imageUrl, blurhash: imageBlurhash } : null}
      title={title}
      details={[{ text: detailLine(meal), lines: 2 }]}
      accessibilityLabel={t('app:chat.openAttachedMeal', { name: title })}
      onPress={() => router.push({ pathname: '/logged-meal', params: { mealId, resolve: '1', ...trace } })}
    />
  );
}
