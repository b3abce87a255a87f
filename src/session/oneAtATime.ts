/** Makes a function that runs operations one after another, in the order asked. One that fails holds up no other. */
export function oneAtATime() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(operation: () => Promise<Result>): Promise<Result> => {
    const result = last.then(operation, operation);
    last = result;
    return result;
  };
}
