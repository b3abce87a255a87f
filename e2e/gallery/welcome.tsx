import { useEffect } from 'react';
import { View } from 'react-native';
import { PrefaceScreen } from '@/features/welcome/entry';
import { markAppLanded } from '@/ui/chrome/appLanded';

/** The whole screen: drag it, or press its buttons. */
export default function WelcomePage() {
  useEffect(markAppLanded, []);
  return (
    <View className="fixed inset-0">
      <PrefaceScreen />
    </View>
  );
}
