import { PortalHost } from '@rn-primitives/portal';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { DebugDrawer, type DebugDrawerProps } from './debugDrawer';
import { DEBUG_PORTAL_HOST } from './debugSelect';

interface DebugToolboxProps extends DebugDrawerProps {
  open: boolean;
  onClose: () => void;
}

/** The development tools in a sheet, with the place where their lists open. */
export const DebugToolbox = ({ open, ...drawer }: DebugToolboxProps) => (
  <Sheet open={open} onClose={drawer.onClose} initialSize="large" title={t('dev:debug.title')}>
    <View className="min-h-0 flex-1">
      <SheetScrollView>
        <DebugDrawer {...drawer} />
      </SheetScrollView>
      <PortalHost name={DEBUG_PORTAL_HOST} />
    </View>
  </Sheet>
);
