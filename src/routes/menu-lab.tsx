export { MenuLabRoute as default } from '@/features/dev/devTools';
