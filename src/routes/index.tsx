import { Text, View } from 'react-native';

export default function Index() {
  return (
    <View className="flex-1 items-center justify-center bg-red-200">
      <Text className="text-2xl">שלום</Text>
    </View>
  );
}
