/** "Chicken: how much?" names its subject first, and then asks. */
export function splitClarifyPrompt(prompt: string): { lead: string | null; ask: string } {
  const end = prompt.indexOf(':') + 1;
  const lead = prompt.slice(0, end).trim();
  const ask = prompt.slice(end).trim();
  return lead.length > 1 && ask ? { lead, ask } : { lead: null, ask: prompt };
}
