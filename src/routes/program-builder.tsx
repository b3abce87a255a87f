export { ProgramBuilderScreen as default } from '@/features/programBuilder/builderScreen';
