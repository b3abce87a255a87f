/*
 * Builds the two connection tiles from the health state and the account's consent, and holds
 * whether the health sheet is open. A press on the health tile opens that sheet or asks for
 * permission; a press on the chat tile asks before leaving the app.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAppleHealth } from '@/domain/walks/useAppleHealth';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { ProfileGroupHeader } from '../page/profileGroups';
import { confirmOpenUmoWhatsApp } from './confirmOpenUmoWhatsApp';
import { ConnectionsGrid, type ConnectionTile } from './connectionsGrid';
import { HealthConnectionSheet } from './healthConnectionSheet';
import { healthTileLine, isConnectionLost } from './healthTileLine';

/** The phone's health store, and the coach's chat outside the app. */
export function ProfileConnections() {
  const health = useAppleHealth({ autoRefresh: false, probePermissions: true });
  const consent = useBootstrap().data?.consent;
  const [opensHealth, setOpensHealth] = useState(false);
  // A lost connection counts as not connected, though it is still enabled: with stepsGrantMissing
  // true the tile is muted and says that nothing is updating.
  const tiles: ConnectionTile[] = [
    {
      key: 'apple-health',
      label: t('app:settings.appleHealth'),
      stateLine: healthTileLine(health),
      connected: health.enabled && !isConnectionLost(health),
      disabled: !health.available,
      // Decided by enabled and not by connected, so a lost connection still leads to the sheet,
      // where it can be synced or stopped.
      onPress: () => (health.enabled ? setOpensHealth(true) : health.requestPermissions()),
    },
    {
      key: 'whatsapp',
      label: t('app:profile.whatsappName'),
      connected: consent?.whatsappOptIn === true,
      // Wrapped so that nothing a press may hand over ends up as the message text.
      onPress: () => confirmOpenUmoWhatsApp(),
    },
  ];
  return (
    <View className="gap-1">
      <ProfileGroupHeader title={t('app:profile.groupConnections')} />
      <ConnectionsGrid tiles={tiles} />
      <HealthConnectionSheet open={opensHealth} onClose={() => setOpensHealth(false)} />
    </View>
  );
}
