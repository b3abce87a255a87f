import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';

/** Something that the phone remembers until the session ends or the app starts anew; all readers see the same. */
export function useCacheFlag<Value>(queryKey: QueryKey, initial: Value): [Value, (next: Value) => void] {
  const queryClient = useQueryClient();
  const { data = initial } = useQuery<Value>({
    queryKey,
    queryFn: () => initial,
    initialData: initial,
    enabled: false,
    staleTime: Number.POSITIVE_INFINITY,
    gcTime: Number.POSITIVE_INFINITY,
  });
  return [data, (next) => queryClient.setQueryData(queryKey, next)];
}
