export { NotFoundScreen as default } from '@/app/root/notFoundScreen';
