import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { HOURS, hourOf, MINUTES, minuteOf, timeOf } from './reminderTime';
import { WheelPicker } from './wheelPicker';

interface ReminderTimePickerProps {
  value: string;
  /** Both wheels may turn at once, so each changes its part of the latest time. */
  onChange: (change: (time: string) => string) => void;
  active: boolean;
  testID: string;
}

/** Hours and minutes on two wheels. Minutes in between stay until their wheel is turned. */
export const ReminderTimePicker = ({ value, onChange, active, testID }: ReminderTimePickerProps) => (
  <View
    {...LTR_ATTRIBUTE}
    testID={testID}
    className="w-52 flex-row gap-2 self-center"
    style={LTR_LAYOUT_STYLE}
  >
    <WheelPicker
      active={active}
      label={t('app:settings.reminderHour')}
      values={HOURS}
      value={hourOf(value)}
      onChange={(hour) => onChange((time) => timeOf(hour, minuteOf(time)))}
    />
    <WheelPicker
      active={active}
      label={t('app:settings.reminderMinute')}
      values={MINUTES}
      value={minuteOf(value)}
      onChange={(minute) => onChange((time) => timeOf(hourOf(time), minute))}
    />
  </View>
);
