export { WeighInLab as default } from '@/features/dev/devTools';
