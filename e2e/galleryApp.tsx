import type { ReactNode } from 'react';
import { ShellClock } from '@/app/inside/shellClock';
import { SessionProvider } from '@/session/provider';
import { TraineeQueryClientProvider } from '@/session/query/queryProvider';
import { fakeAdapter } from '@/testing/fakeAdapter';
import { RestSurfaceOwnerProvider } from '@/ui/chrome/restSurfaceOwner';
import { TabHeaderProvider } from '@/ui/chrome/tabHeader';
import { AmbientProvider } from '@/ui/kit/ambient';

/** What stands around the screens in the app, for a trainee who is signed out. */
export const GalleryApp = ({ children }: { children: ReactNode }) => (
  <TraineeQueryClientProvider>
    <SessionProvider adapter={fakeAdapter()}>
      <ShellClock />
      <RestSurfaceOwnerProvider>
        <TabHeaderProvider>
          <AmbientProvider>{children}</AmbientProvider>
        </TabHeaderProvider>
      </RestSurfaceOwnerProvider>
    </SessionProvider>
  </TraineeQueryClientProvider>
);
