export { PresetPreviewScreen as default } from '@/features/program/tryOut/presetPreviewScreen';
