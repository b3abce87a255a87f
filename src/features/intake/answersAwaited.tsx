import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Spinner } from '@/ui/kit/spinner';
import { StateMessage } from '@/ui/kit/stateMessage';

/** Stands for a page of questions until it is known what was answered before. The page's button tries again. */
export const AnswersAwaited = ({ failed }: { failed: boolean }) => (
  <View className="grow items-center justify-center py-12">
    {failed ? (
      <StateMessage
        tone="ours"
        layout="inline"
        title={t('ui:queryState.errorTitle')}
        body={t('ui:queryState.errorDetailBrowser')}
      />
    ) : (
      <View accessible role="status" aria-label={t('ui:queryState.loading')}>
        <Spinner />
      </View>
    )}
  </View>
);
