export { NO_TOUCHES, PASS_TOUCHES } from '@/ui/kit/touches';
