// First: the system may have started the app for one of these tasks alone.
import '@/app/defineBackgroundWork';
import 'expo-router/entry';
