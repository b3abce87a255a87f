export { ProgramPresetsScreen as default } from '@/features/program/tryOut/presetsScreen';
