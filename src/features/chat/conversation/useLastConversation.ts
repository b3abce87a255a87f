import { useEffect, useState } from 'react';
import { keyValueStore } from '@/platform/keyValueStore';

const KEY = 'chat:last-conversation:v1';

/** The conversation that was open last: undefined until the device has told, null when there was none. */
export function useLastConversation(openId: string | null): string | null | undefined {
  const [remembered, setRemembered] = useState<string | null>();
  useEffect(() => {
    let wanted = true;
    const tell = (id: string | null) => wanted && setRemembered(id);
    keyValueStore.read(KEY).then(tell, () => tell(null));
    return () => {
      wanted = false;
    };
  }, []);
  useEffect(() => {
    if (openId) keyValueStore.write(KEY, openId).catch(() => {});
  }, [openId]);
  return remembered;
}
