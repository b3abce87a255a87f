import { Tabs } from 'expo-router';

const TABS = ['index', 'today', 'nutrition', 'training', 'progress'];

export default function TabsLayout() {
  return (
    <Tabs screenOptions={{ headerShown: false }}>
      {TABS.map((name) => (
        <Tabs.Screen key={name} name={name} />
      ))}
    </Tabs>
  );
}
