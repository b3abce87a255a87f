import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Spinner } from '@/ui/kit/spinner';

/** Stands for a figure that is on its way. */
export const TodayLoadingSpinner = ({ label, className }: { label: string; className: string }) => (
  <View
    accessible
    role="progressbar"
    aria-busy
    aria-label={`${label}, ${t('ui:queryState.loading')}`}
    className="self-start"
  >
    <Spinner className={className} animating={!useReducedMotionPref()} hidesWhenStopped={false} />
  </View>
);
