const BODY_READERS: readonly PropertyKey[] = ['arrayBuffer', 'blob', 'bytes', 'formData', 'json', 'text'];

/**
 * An answer that runs `check` around every read of its body, so that no further part of it, be it the next chunk of a
 * stream, is had once the check fails.
 */
export function guardResponseBody(response: Response, check: () => void): Response {
  let body: ReadableStream<Uint8Array> | undefined;
  return new Proxy(response, {
    get(target, property) {
      if (property === 'body') {
        check();
        if (target.body) body ??= guardStream(target, check);
        return body ?? null;
      }
      if (property === 'clone') return () => guardResponseBody(target.clone(), check);
      // The platform's answers read their fields from themselves only, not from a proxy.
      const value: unknown = Reflect.get(target, property, target);
      if (typeof value !== 'function') return value;
      if (!BODY_READERS.includes(property)) return value.bind(target);
      return async () => {
        check();
        const content: unknown = await value.call(target);
        check();
        return content;
      };
    },
  });
}

function guardStream(response: Response, check: () => void): ReadableStream<Uint8Array> {
  // Taken at the first read: until then the answer can still be cloned.
  let reader: ReadableStreamDefaultReader<Uint8Array> | undefined;
  const source = () => {
    reader ??= response.body?.getReader();
    return reader;
  };
  return new ReadableStream<Uint8Array>(
    {
      async pull(controller) {
        check();
        const chunk = await source()?.read();
        check();
        if (chunk?.value) controller.enqueue(chunk.value);
        else controller.close();
      },
      cancel: (reason) => source()?.cancel(reason),
    },
    { highWaterMark: 0 },
  );
}
