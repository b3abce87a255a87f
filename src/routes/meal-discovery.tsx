export { DiscoveryScreen as default } from '@/features/recipes/discoveryScreen';
