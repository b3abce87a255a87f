import { lazy, Suspense, useState } from 'react';
import { kindOfFlow } from '@/domain/program/import/importFlow';
import { useProgramImport } from '@/domain/program/import/programImport';
import { DateSheet } from './dateSheet';
import { ToastHost } from './toastHost';
import { useSheetDeepLink } from './useSheetDeepLink';

const ProgramImportSheet = lazy(async () => ({
  default: (await import('@/features/programBuilder/import/programImportSheet')).ProgramImportSheet,
}));

/** Fetched with the first programme that somebody brings along. */
function BroughtProgram() {
  const isBrought = kindOfFlow(useProgramImport().flow) === 'document';
  const [everBrought, setEverBrought] = useState(isBrought);
  if (isBrought && !everBrought) setEverBrought(true);
  return <Suspense fallback={null}>{everBrought && <ProgramImportSheet />}</Suspense>;
}

/** What every screen of the app may have over it, also one that a link opened before the tabs. */
export function Overlays() {
  useSheetDeepLink();
  return (
    <>
      <ToastHost />
      <DateSheet />
      <BroughtProgram />
    </>
  );
}
