export { ProgramScreen as default } from '@/features/program/screen/programScreen';
