import { lazy, Suspense } from 'react';
import { liveActivityModule } from '@/platform/liveActivity';
import { widgetBridgeAvailable } from '@/platform/widgetBridge';

const LinkedDevices = lazy(async () => ({ default: (await import('./linkedDevices')).LinkedDevices }));

const HAS_LINKS = widgetBridgeAvailable || liveActivityModule !== null;

/** Fetched only where this build has a watch, widgets or a card on the locked screen. */
export const DeviceLinks = () => <Suspense fallback={null}>{HAS_LINKS && <LinkedDevices />}</Suspense>;
