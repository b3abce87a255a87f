/*
 * Fills the medallion drawer with a personal record. Whether it is open follows the record itself,
 * while title, coin and cells follow the value from useLastShown, so the two may differ while the
 * sheet closes.
 */
import { medallionRecord } from '@/domain/journey/medallions';
import { type PodiumLeg, recordSpoken } from '@/domain/journey/podiumLegs';
import { t } from '@/session/i18n/t';
import { useLastShown } from '@/ui/kit/useLastShown';
import { MedallionDrawer } from './medallionDrawer';

interface RecordDrawerProps {
  /** null: closed. */
  record: PodiumLeg | null;
  onClose: () => void;
}

/** A personal record, struck as a coin. */
export function RecordDrawer({ record, onClose }: RecordDrawerProps) {
  // May be empty; then the drawer gets blank texts, no coin and no cells.
  const shown = useLastShown(record);
  return (
    <MedallionDrawer
      open={record !== null}
      onClose={onClose}
      title={shown?.title ?? ''}
      coin={shown && medallionRecord(shown)}
      accessibilityLabel={shown ? recordSpoken(shown) : ''}
      cells={
        shown
          ? [
              { value: `${shown.value} ${shown.unit}`, label: t('app:profile.awards.podium.metaValue') },
              { value: shown.caption, label: shown.captionLabel },
            ]
          : []
      }
    />
  );
}
