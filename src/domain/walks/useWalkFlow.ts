/*
 * Hands components the shared walk flow, like its namesake in `walkFlow`.
 */
import { useSharedState } from '@/platform/sharedState';
import { type WalkFlow, walkFlow } from './walkFlow';

export const useWalkFlow = (): WalkFlow => useSharedState(walkFlow);
