/** What lies at an address on this device, a picked picture for one, as calls of the service take it. */
export async function uploadFile(uri: string, { name, type }: { name: string; type: string }): Promise<File> {
  // The phone can't make a file of bytes, but it can read an address into one.
  const content = await (await fetch(uri)).blob();
  // A phone's form writes the name of each file that it takes, which the phone's files don't allow by themselves.
  return Object.defineProperty(new File([content], name, { type }), 'name', { value: name, writable: true });
}
