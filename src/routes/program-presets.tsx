export { ProgramPresetsScreen as default } from '@/features/program/presets/presetsScreen';
