export { AboutScreen as default } from '@/features/settings/aboutScreen';
