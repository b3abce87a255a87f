import { loadNativeView, nativeModuleIfPresent } from './nativeViews';

interface GlassMenuModule {
  hasControlCluster?: boolean;
  hasMenuField?: boolean;
  hasContextMenu?: boolean;
}

const glassMenu = nativeModuleIfPresent<GlassMenuModule>('GlassMenu');
const has = (view: string) => loadNativeView('GlassMenu', view) !== null;

/** Ask before you use a glass control, and draw the kit's own control where the answer is no. */
export const isGlassMenuAvailable = has('GlassMenuButtonView');
export const isGlassStepButtonAvailable = has('GlassStepButtonView');
export const isGlassControlClusterAvailable =
  has('GlassControlClusterView') && glassMenu?.hasControlCluster === true;
export const isGlassMenuFieldAvailable = has('GlassMenuFieldView') && glassMenu?.hasMenuField === true;
export const isGlassContextMenuAvailable = has('GlassContextMenuView') && glassMenu?.hasContextMenu === true;
