import '../global.css';
import { startUp } from '@/app/root/startUp';

startUp();

export { RouteCrash as ErrorBoundary } from '@/app/launch/routeCrash';
export { RootLayout as default } from '@/app/root/rootLayout';
