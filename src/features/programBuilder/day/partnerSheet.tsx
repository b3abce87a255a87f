/*
 * Shows a searchable picker from which the trainee chooses the second exercise of a superset. The
 * service is asked for pairing options for the open line, and placeholder rows fill the list until
 * they arrive. Offers, sections and the current pick are derived anew on each render; only the
 * search text and the picked index are kept as state. Confirming hands the lead exercise and the
 * partner to the caller, which does the attaching. A second sheet, beside the picker, shows an
 * exercise's movement.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import type { BuilderLine } from '@/domain/program/import/builderLines';
import { useProgramImport } from '@/domain/program/import/programImport';
import { ExerciseMovementSheet } from '@/features/exercises/movement/exerciseMovementSheet';
import { useMovementDoor } from '@/features/exercises/movement/useMovementDoor';
import { ExercisePickEmpty } from '@/features/exercises/pick/exercisePickEmpty';
import { ExercisePickSearchField } from '@/features/exercises/pick/exercisePickSearchField';
import { ExercisePickSectionList } from '@/features/exercises/pick/exercisePickSectionList';
import { PickerFoot } from '@/features/exercises/pick/pickerFoot';
import { fmt, isolateLtr } from '@/session/format';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { useSession } from '@/session/useSession';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { useLastShown } from '@/ui/kit/useLastShown';
import { builderRows, placeOfLine } from '../list/builderRows';
import { type Partner, partnerOffers, partnerSections, waitingPartnerSections } from './partnerList';

interface PartnerSheetProps {
  /** The exercise that looks for a partner. */
  line: BuilderLine | null;
  dayIndex: number;
  /** All of the day. */
  lines: readonly BuilderLine[];
  view: ProgramImportView;
  onClose: () => void;
  onPick: (lead: BuilderLine, partner: Partner) => void;
}

/** Finds a second exercise for a superset, in the day or in the catalogue. */
export function PartnerSheet({ line, dayIndex, lines, view, onClose, onPick }: PartnerSheetProps) {
  const { candidates, importId } = view;
  const lead = useLastShown(line);
  // Asked with `line` and not with `lead`, so the query is disabled as soon as the sheet is told
  // to close.
  const options = usePartners(importId, dayIndex, line).data;
  const [query, setQuery] = useState('');
  const [picked, setPicked] = useState<number | null>(null);
  const door = useMovementDoor();

  const offers = options && lead && partnerOffers({ lead: lead.lineIndex, lines, options, candidates });
  const sections = offers ? partnerSections(offers, query) : waitingPartnerSections();
  // Searches the unfiltered offers, so a pick survives a search that hides its row. If new options
  // no longer contain it, `pick` is undefined and the attach button is disabled.
  const pick =
    offers &&
    [...offers.fromDay, ...offers.fromCatalogue].find(({ candidate }) => candidate.index === picked);
  // Null when the line has no place in the list, in which case the subtitle is left out.
  const place = lead && placeOfLine(builderRows(lines), lead.lineIndex);

  return (
    <>
      <Sheet
        open={line !== null}
        onClose={onClose}
        onDismissed={() => {
          // Search text and pick outlive a closed sheet unless they are cleared; otherwise the
          // next exercise would start with the choice made for the last one.
          setQuery('');
          setPicked(null);
        }}
        title={t('training:superset.partnerTitle')}
        subtitle={
          lead && place
            ? t('training:superset.partnerSubtitle', { name: lead.name, place: isolateLtr(fmt(place)) })
            : undefined
        }
        initialSize="large"
        bodyBleed
        footer={
          <PickerFoot
            search={
              <ExercisePickSearchField
                value={query}
                onChange={setQuery}
                matched={offers ? sections.reduce((sum, { data }) => sum + data.length, 0) : 0}
              />
            }
            tally={offers ? pick?.tally : null}
            label={t('training:superset.attach')}
            disabled={!pick}
            onPress={() => lead && pick && onPick(lead, pick.partner)}
          />
        }
      >
        <ExercisePickSectionList
          sections={sections}
          selected={pick ? [pick.candidate.index] : []}
          onToggle={setPicked}
          control="radio"
          query={query}
          empty={<ExercisePickEmpty query={query} total={candidates.length} onClear={() => setQuery('')} />}
          onOpenMovement={door.open}
        />
      </Sheet>
      <ExerciseMovementSheet {...door.sheet} />
    </>
  );
}

/** The service counts lines as they stand there: it is asked once all changes have arrived. */
function usePartners(importId: string, sessionIndex: number, line: BuilderLine | null) {
  const { api } = useSession();
  const { writes } = useProgramImport();
  // The 0 only fills the query key while there is no line; `enabled` keeps it from being sent.
  const lineIndex = line?.lineIndex ?? 0;
  // The write revision is part of the key, so an answer given for an earlier state of the program
  // is not reused after a change. While writes are under way nothing is asked, since line indexes
  // could still differ on the service's side.
  return useQuery({
    queryKey: queryKeys.programImportPartners(importId, writes.revision, sessionIndex, lineIndex),
    queryFn: () => api.programImport.pairingOptions({ importId, sessionIndex, lineIndex }),
    enabled: line !== null && !writes.underWay,
  });
}
