import { createContext } from 'react';

/** Opens the running workout session; null while none runs. Whoever knows the session supplies it. */
export const ResumeSessionContext = createContext<(() => void) | null>(null);
