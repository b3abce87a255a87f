import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { clearProgramChanged, useProgramChanged } from '@/domain/program/programChanged';
import { t } from '@/session/i18n/t';
import { NoticeBanner } from '@/ui/kit/noticeBanner';

/** Says what has changed in the programme, until the trainee puts it away. */
export function ProgramChangedNotice() {
  const message = useProgramChanged();
  return (
    message && (
      <NoticeBanner
        testID="program-changed-notice"
        icon={InfoIcon}
        title={t('training:programChanged.title')}
        message={message}
        onDismiss={clearProgramChanged}
      />
    )
  );
}
