/*
 * Shows the loading and failure states of content side by side, with the same Row standing in for
 * loaded data. LoadingSwap is the one live part: its button flips `loading` between RowSkeleton
 * and Row. The QueryState specimens are fixed combinations of flags, so no request has to run or
 * fail to see them.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { useState } from 'react';
import { View } from 'react-native';
import { LoadingSwap } from '@/ui/kit/loadingSwap';
import { Button } from '@/ui/kit/press/button';
import { QueryState, StaleNotice } from '@/ui/kit/queryState';
import { Glint, Skeleton } from '@/ui/kit/skeleton';
import { Text } from '@/ui/kit/text/text';
import { GalleryPage, Specimen } from '../galleryPage';

const SWAP = 'החלפה';

/**
 * Created outside the component, so re-renders keep the same client and its cache. The provider
 * gives one to whatever below reads it from context; the page itself starts no query.
 */
const queries = new QueryClient();

const Row = () => (
  <View className="flex-row items-center gap-3 rounded-card border border-border bg-card p-4">
    <View className="size-11 rounded-full bg-brand/10" />
    <View className="gap-1">
      <Text variant="bodyStrong">לחיצת חזה</Text>
      <Text variant="muted">3 סטים של 8-10 חזרות</Text>
    </View>
  </View>
);

/**
 * Repeats Row's border, padding, gap and `size-11` circle, and gives the text column a fixed
 * height. Change the two together, or the card will jump in size when LoadingSwap trades one for
 * the other.
 */
const RowSkeleton = () => (
  <View className="flex-row items-center gap-3 rounded-card border border-border bg-card p-4">
    <Skeleton pulse className="size-11" />
    <View className="h-13 justify-center gap-3">
      <Skeleton pulse className="h-4 w-28" />
      <Skeleton pulse className="h-3 w-40" />
    </View>
  </View>
);

export default function LoadingPage() {
  // Starts as true, so the swap specimen opens on its skeleton and the first press reveals the
  // row.
  const [loading, setLoading] = useState(true);
  // What separates the two error specimens is `hasData`: with data on hand the failure is a
  // refetch error beside existing content, without it there is nothing to fall back on.
  return (
    <QueryClientProvider client={queries}>
      <GalleryPage>
        <Specimen name="Skeleton">
          <Skeleton className="h-4 w-40" />
          <Skeleton glint className="h-40 rounded-card" />
          <View className="h-24 rounded-card bg-brand/10">
            <Glint tone="brand" radius={16} />
          </View>
          <RowSkeleton />
        </Specimen>
        <Specimen name="LoadingSwap">
          <LoadingSwap loading={loading} fadeInContent skeleton={<RowSkeleton />}>
            <Row />
          </LoadingSwap>
          <Button testID="swap" variant="secondary" onPress={() => setLoading(!loading)}>
            {SWAP}
          </Button>
        </Specimen>
        <Specimen name="QueryState: refetchError">
          <QueryState pending={false} error refetchError hasData flush>
            <Row />
          </QueryState>
          <StaleNotice flush />
        </Specimen>
        <Specimen name="QueryState: error">
          <QueryState pending={false} error hasData={false}>
            <Row />
          </QueryState>
        </Specimen>
        <Specimen name="QueryState: unavailable">
          <QueryState pending={false} error={false} hasData availability="unavailable">
            <Row />
          </QueryState>
        </Specimen>
        <Specimen name="QueryState: pending">
          <QueryState pending error={false} hasData={false}>
            <Row />
          </QueryState>
        </Specimen>
      </GalleryPage>
    </QueryClientProvider>
  );
}
