import { useBootstrap } from '@/session/query/useBootstrap';
import { type AddressSuffix, addressSuffix } from './address';

/** The ending of texts that address the signed-in trainee. */
export function useAddressSuffix(): AddressSuffix {
  const { data } = useBootstrap();
  return addressSuffix(data?.addressGender, data?.sex);
}
