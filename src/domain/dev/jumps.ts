/*
 * Moves the app to a screen chosen in the development tools, and lists what can be chosen. The
 * jumps share one function, which first switches the preview mode and then calls the router from a
 * timer. Most targets are pushed with the preview on; the splash and the tester's start replace
 * the current screen with it off, so that the session decides again what is open.
 */
import type { Href, ImperativeRouter } from 'expo-router';
import {
  type ChapterId,
  chapterForStep,
  currentChapterLabel,
  listOnboardingSteps,
  type OnboardingStepId,
  STEP,
} from '@/domain/intake/steps';
import { t } from '@/session/i18n/t';
import { disableDevPreview, enableDevPreview } from './previewMode';

type Router = Pick<ImperativeRouter, 'push' | 'replace'>;
type Jump = { href: string; devPreview: boolean; navigate: 'push' | 'replace' };

const preview = { devPreview: true, navigate: 'push' } as const;

/**
 * Also the list of addresses that jumpToDevRoute accepts. The labels are translated once, as the
 * module loads.
 */
export const DEV_ROUTE_LINKS: readonly (Jump & { label: string })[] = [
  { href: '/', label: t('dev:preview.splash'), devPreview: false, navigate: 'replace' },
  { href: '/nutrition', label: t('common:tabs.nutrition'), ...preview },
  { href: '/training', label: t('common:tabs.training'), ...preview },
  { href: '/progress', label: t('common:tabs.progress'), ...preview },
  { href: '/thinking-lab', label: t('dev:thinkingLab.title'), ...preview },
  { href: '/weigh-in-lab', label: t('dev:weighInLab.title'), ...preview },
  { href: '/menu-lab', label: t('dev:menuLab.title'), ...preview },
  { href: '/preface-lab', label: t('dev:prefaceLab.title'), ...preview },
];

/** Goes there whatever the session allows. The router has to see first which screens that opens. */
function jump({ href, devPreview, navigate }: Jump, router: Router): void {
  // Outside the development environment enabling does nothing: the jump still goes, but the
  // session's own limits hold.
  if (devPreview) enableDevPreview();
  else disableDevPreview();
  // Even 0 ms puts the move behind the code that is running now. Waiting jumps aren't cancelled,
  // so two in a row both go, in order.
  setTimeout(() => router[navigate](href as Href), 0);
}

export function jumpToDevRoute(href: string, router: Router): void {
  const link = DEV_ROUTE_LINKS.find((one) => one.href === href);
  if (!link) throw new Error(`[dev-preview] unknown debug route: ${href}`);
  jump(link, router);
}

export const jumpToOnboardingStep = (step: OnboardingStepId, router: Router): void =>
  jump({ href: `/onboarding?step=${step}`, ...preview }, router);

/** Where the interview begins for somebody who has just signed in. */
export const jumpToTesterStart = (router: Router): void =>
  jump({ href: `/onboarding?step=${STEP.consent}`, devPreview: false, navigate: 'replace' }, router);

export const jumpToWaitLab = (id: string, router: Router): void =>
  jump({ href: `/wait-lab?case=${id}`, ...preview }, router);

type StepGroup = { label: string; steps: { id: OnboardingStepId; label: string }[] };

/** The steps by chapters; those that belong to none stand between them. */
export function onboardingStepGroups(): StepGroup[] {
  const groups: (StepGroup & { chapter: ChapterId | null })[] = [];
  for (const step of listOnboardingSteps()) {
    const chapter = chapterForStep(step.id);
    const last = groups.at(-1);
    // Only the group before is compared, so a chapter that came back after another would get a
    // second group. With no group yet the left side is undefined, which equals neither a chapter
    // nor null, so the first step opens one.
    if (last?.chapter === chapter) last.steps.push(step);
    else groups.push({ chapter, label: currentChapterLabel(step.id) ?? '', steps: [step] });
  }
  // It is -1 where no step has a chapter, and the single group is then labelled as after the
  // chapters.
  const firstChapter = groups.findIndex(({ chapter }) => chapter !== null);
  return groups.map(({ chapter, label, steps }, place) => {
    if (chapter !== null) return { label, steps };
    return {
      label: t(place < firstChapter ? 'dev:debug.beforeChapters' : 'dev:debug.afterChapters'),
      steps,
    };
  });
}
