import '@/app/root/startUp';
import '../global.css';

export { RouteCrash as ErrorBoundary } from '@/app/launch/routeCrash';
export { RootLayout as default } from '@/app/root/rootLayout';
