/*
 * Chooses what the programme screen holds: the trainee's own programme if the state lets it be
 * drawn and the data has one, otherwise the way to a first programme. The wait is wrapped around
 * both branches and follows the same state.
 */
import { rendersProgram } from '@/domain/program/gate/pageState';
import { useProgramViewed } from '@/domain/program/useProgramViewed';
import { useProgramPage } from '../state/useProgramPage';
import { ProgramWaitTakeover } from '../wait/programWaitTakeover';
import { FirstProgram } from './firstProgram';
import { OwnProgram } from './ownProgram';

/** The trainee's programme: what it holds, why, and the way to another one. */
export function ProgramScreen() {
  const page = useProgramPage();
  const { state, training } = page;
  // A programme in the data isn't enough, since the state can still forbid drawing it.
  const program = rendersProgram(state) ? training?.program : null;
  // Called on every render with a flag, because a hook mustn't stand behind a condition.
  useProgramViewed(Boolean(program));
  return (
    <ProgramWaitTakeover state={state} surface="program">
      {training && program ? (
        <OwnProgram training={training} program={program} page={page} />
      ) : (
        <FirstProgram page={page} />
      )}
    </ProgramWaitTakeover>
  );
}
