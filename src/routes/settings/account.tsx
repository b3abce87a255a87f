export { AccountScreen as default } from '@/features/settings/accountScreen';
