import { deviceRecord } from '@/session/deviceRecords';

/** A short list of texts that outlives the session, for each trainee of this phone. The oldest go first. */
export function accountList(name: 'scaleWeighInsSent' | 'shortNightsSent', limit: number) {
  const record = deviceRecord(name);
  const read = async (): Promise<string[]> => {
    const stored = await record.read();
    return Array.isArray(stored) ? stored.filter((one) => typeof one === 'string') : [];
  };
  return {
    has: async (text: string): Promise<boolean> => (await read()).includes(text),
    async add(text: string): Promise<void> {
      const others = (await read()).filter((one) => one !== text);
      if (!(await record.write([...others, text].slice(-limit)))) throw new Error(`Could not keep ${name}`);
    },
  };
}
