export { PrefaceScreen as default } from '@/features/welcome/entry';
