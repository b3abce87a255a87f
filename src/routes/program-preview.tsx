export { PresetPreviewScreen as default } from '@/features/program/presets/presetPreviewScreen';
