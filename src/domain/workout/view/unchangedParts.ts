import { replaceEqualDeep } from '@tanstack/react-query';

/** Answers each value with what is as before in the old objects, so that only what changed is drawn anew. */
export function unchangedParts<Value>() {
  let last: Value | undefined;
  return (value: Value): Value => {
    last = replaceEqualDeep(last, value) as Value;
    return last;
  };
}
