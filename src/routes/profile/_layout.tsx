export { PlainStack as default } from '@/app/root/plainStack';
