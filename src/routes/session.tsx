export { FocusScreen as default } from '@/features/workout/focusScreen';
