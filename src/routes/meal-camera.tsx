export { ComingScreen as default } from '@/app/root/comingScreen';
