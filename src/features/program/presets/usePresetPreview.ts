/*
 * Reads a preset request from the route and works out the week it gives, the lines of what would
 * change, and the wishes to send if it is taken. The request goes to useProgramPreview, and the
 * current programme, stored answers and plan freshness are set beside the result. Sessions,
 * changes and wishes all stay empty or null until a week for the asked split is there.
 */
import { useLocalSearchParams } from 'expo-router';
import { PROGRAM_SPLITS } from '@/contracts/training/limits';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { isOfCoach } from '@/domain/program/isOfCoach';
import { usePlanFreshness } from '@/domain/program/offers/useStalePlanOffer';
import { TRAINING_DEMANDS, useProgramPreview } from '@/domain/program/presets/programPreview';
import type { ProgramWishes } from '@/domain/program/rebuildProgram';
import { useTraining } from '@/domain/program/useTraining';
import { buildSessions } from '@/domain/program/week/sessionCards';
import { answersFromParam, daysFromParam, weekdaysFromParam } from './askParams';
import { presetChangeLines } from './changeLines';

/** What the address asks to see. */
function useAsked() {
  // Split and demand are looked up in the known lists, so an unknown value becomes null instead of
  // reaching a request. Demand is compared as text: "1" finds the number 1.
  const params =
    useLocalSearchParams<Partial<Record<'split' | 'demand' | 'days' | 'answers' | 'weekdays', string>>>();
  return {
    split: PROGRAM_SPLITS.find((split) => split === params.split) ?? null,
    demand: TRAINING_DEMANDS.find((demand) => String(demand) === params.demand) ?? null,
    sessionsPerWeek: daysFromParam(params.days),
    trainingAnswers: answersFromParam(params.answers),
    weekdays: weekdaysFromParam(params.weekdays),
  };
}

/** The week that a preset would give, and what it would change. */
export function usePresetPreview() {
  // Weekdays are kept out of the request: the preview is asked with the number of days, and the
  // weekdays themselves matter only for placing the sessions, the change lines and the wishes.
  const { weekdays, ...request } = useAsked();
  const { split, sessionsPerWeek, trainingAnswers } = request;
  const preview = useProgramPreview(request, split !== null);
  const training = useTraining();
  const { data: kyc } = useKycAnswers();
  const { data: freshness } = usePlanFreshness();
  const storedDemand = preview.data?.storedDemand ?? 0;
  const demand = request.demand ?? storedDemand;
  const isOtherDemand = demand !== storedDemand;
  // With another demand than the stored one, a second preview at the stored demand gives the
  // readout to compare with. Otherwise it stays off, and the week is compared with itself.
  const { data: usual } = useProgramPreview(
    { ...request, demand: storedDemand },
    split !== null && isOtherDemand,
  );

  // Data for another split counts as no week, so the page can't offer one preset under the name of
  // another.
  const week = preview.data?.week?.split === split ? preview.data.week : null;
  const program = training.data?.program;
  // Undefined data means that it isn't known yet, which must not pass for having no programme.
  const firstProgram = training.data !== undefined && !program;
  const storedDays = kyc?.answers.t02?.preferredDays;
  const usualWeek = usual?.week?.split === split && usual.week.demand === storedDemand ? usual.week : null;
  // Optional wishes are added only where they were asked for. A week of 50 minutes against 60
  // requested also carries the accepted 50 and its fingerprint; with equal minutes both are left
  // out.
  const wishes: ProgramWishes | null = split &&
    week && {
      splitPreference: split,
      trainingDemand: demand,
      ...(sessionsPerWeek !== null && { sessionsPerWeek }),
      ...(trainingAnswers && { trainingAnswers }),
      ...(weekdays && { preferredDays: weekdays }),
      // The page has just shown how long the sessions are.
      ...(week.sessionMinutes !== week.requestedMinutes && {
        acceptedSessionMinutes: week.sessionMinutes,
        acceptedRequestFingerprint: week.requestFingerprint,
      }),
    };
  return {
    split,
    demand,
    planId: program?.id ?? null,
    firstProgram,
    /** Of the week that is shown. */
    sessionsPerWeek: week?.program.sessions.length ?? 0,
    sessions:
      week && training.data
        ? buildSessions(
            week.program,
            weekdays ?? (storedDays?.length ? storedDays : training.data.preferredTrainingDays),
          )
        : null,
    changes:
      split && week
        ? presetChangeLines({
            split,
            // What the trainee has edited is a preset no more.
            currentSplit: (program && isOfCoach(program) && preview.data?.currentSplit) || null,
            firstProgram,
            days: program ? { now: week.program.sessions.length, was: program.sessions.length } : null,
            sessionMinutes: { now: week.sessionMinutes, was: week.requestedMinutes },
            answersChanged: trainingAnswers !== null || freshness?.status === 'outdated',
            weekdays,
            chosen: week.readout,
            usual: isOtherDemand ? (usualWeek?.readout ?? week.baseReadout) : week.readout,
          })
        : [],
    wishes,
    failed: [preview, training].some(({ isError, data }) => isError && !data),
    loading: [preview, training].some(({ isError, data }) => !isError && !data),
    // Asks for both again, since failed is set when either one has an error and no data.
    retry: () => Promise.all([preview.refetch(), training.refetch()]),
  };
}
