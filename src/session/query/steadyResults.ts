import { QueryObserver, type QueryObserverResult } from '@tanstack/react-query';

type Field = keyof QueryObserverResult;

interface Given {
  result: QueryObserverResult;
  /** What the reader has looked at so far. */
  read: Set<Field>;
  answer: QueryObserverResult;
}

const given = new WeakMap<QueryObserver, Given>();

/**
 * The library hands its readers a new object at every drawing, and all that is made from it is made and drawn anew. From
 * here on it is the same one until something in it changes that the reader has looked at.
 */
export function keepResultsSteady(): void {
  QueryObserver.prototype.trackResult = function (this: QueryObserver, result: QueryObserverResult) {
    const last = given.get(this);
    if (last && [...last.read].every((field) => Object.is(last.result[field], result[field]))) {
      last.result = result;
      return last.answer;
    }
    const next: Given = { result, read: new Set(last?.read), answer: result };
    next.answer = new Proxy(result, {
      get: (_, field: Field) => {
        next.read.add(field);
        this.trackProp(field);
        return next.result[field];
      },
    });
    given.set(this, next);
    return next.answer;
  } as typeof QueryObserver.prototype.trackResult;
}

/**
 * The same answer with other data. How it stands is looked up in the first one: who doesn't ask for that isn't drawn again
 * at every reading.
 */
export const withData = <Answer extends object, Data>(
  answer: Answer,
  data: Data,
): Omit<Answer, 'data'> & { data: Data } =>
  Object.create(answer, { data: { value: data, enumerable: true } });
