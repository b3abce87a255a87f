export { ChangeProgramScreen as default } from '@/features/program/screen/changeProgramScreen';
