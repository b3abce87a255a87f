export { WaitLabScreen as default } from '@/features/dev/devTools';
