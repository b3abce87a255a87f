export { ThinkingLabScreen as default } from '@/features/dev/devTools';
