/** Does it to all of them, so many at a time; the results keep their order. */
export async function mapWithConcurrency<Item, Result>(
  items: readonly Item[],
  limit: number,
  task: (item: Item) => Promise<Result>,
): Promise<Result[]> {
  const results: Result[] = [];
  const waiting = items.entries();
  async function work() {
    // All workers take from the same list.
    for (const [place, item] of waiting) results[place] = await task(item);
  }
  await Promise.all(Array.from({ length: limit }, work));
  return results;
}
