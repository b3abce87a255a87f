/*
 * Renders the step that introduces the chapters of the interview: a heading above a carousel with
 * one card per entry of CHAPTERS. The cards are built anew on each render from the chapter list,
 * the translations and the picture table, and keep the order of the list.
 */
import { View } from 'react-native';
import { numberWord } from '@/domain/intake/numberWord';
import { CHAPTERS, type ChapterId } from '@/domain/intake/steps';
import { t } from '@/session/i18n/t';
import { StepHeading } from '@/ui/flow/stepHeading';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import type { ChapterCardContent } from './chapterCard';
import { ChapterCarousel } from './chapterCarousel';

/**
 * A full Record, so a new ChapterId does not compile until it has a picture here.
 */
const PICTURES: Record<ChapterId, ImageId> = {
  1: 'onboarding-chapter-basics.webp',
  2: 'onboarding-chapter-training.webp',
  3: 'onboarding-chapter-nutrition.webp',
};

/**
 * One step takes the singular text; four steps would take the plural one, with numberWord(4)
 * filled in.
 */
const chapterCards = (): ChapterCardContent[] =>
  CHAPTERS.map(({ id, title, steps }) => ({
    id,
    title,
    numberLabel: t('onboarding:chapterIntro.chapterNumber', { number: id }),
    questionLabel:
      steps.length === 1
        ? t('onboarding:chapterIntro.questionsOne')
        : t('onboarding:chapterIntro.questionsMany', { amount: numberWord(steps.length) }),
    description: t(`onboarding:chapterIntro.cards.${id}.description`),
    ariaLabel: t('onboarding:chapterLabel', { number: id, title }),
    image: PICTURES[id],
  }));

/** What the interview will be about. */
export const ChapterIntroStep = () => (
  <View className="grow gap-3">
    <StepHeading
      title={t('onboarding:chapterIntro.title')}
      subtitle={t('onboarding:chapterIntro.subtitle')}
    />
    <ChapterCarousel cards={chapterCards()} />
  </View>
);
