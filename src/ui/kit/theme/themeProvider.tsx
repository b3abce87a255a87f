/*
 * Holds the theme preference, shows it to the tree through a context and passes it on to Uniwind.
 * It starts as "system", then takes the stored value once the read ends, unless a choice was made
 * meanwhile. A choice is shown and applied at once and written afterwards, so a failed write costs
 * only its persistence.
 */
import { createContext, type ReactNode, use, useEffect, useRef, useState } from 'react';
import { Uniwind } from 'uniwind';
import { keyValueStore } from '@/platform/keyValueStore';

type ThemePref = 'light' | 'dark' | 'system';

interface Theme {
  pref: ThemePref;
  setPref: (pref: ThemePref) => void;
}

const STORAGE_KEY = 'trainee.theme';

const ThemeContext = createContext<Theme | null>(null);

/**
 * Belongs to the mounted provider; `setThemePref` goes through it to reach state from outside
 * React.
 */
let mountedSetter: Theme['setPref'] | null = null;

function apply(pref: ThemePref): void {
  try {
    Uniwind.setTheme(pref);
  } catch (error) {
    console.warn(`[theme] could not apply theme "${pref}"`, error);
  }
}

const readPref = (stored: string | null): ThemePref =>
  stored === 'light' || stored === 'dark' ? stored : 'system';

export function ThemeProvider({ children }: { children: ReactNode }) {
  const [pref, showPref] = useState<ThemePref>('system');
  // A ref, so that the pending read sees the current value and not the one from its own render.
  const chosen = useRef(false);

  const setPref = (next: ThemePref) => {
    chosen.current = true;
    showPref(next);
    apply(next);
    keyValueStore.write(STORAGE_KEY, next).catch((error: unknown) => {
      console.warn(`[theme] failed to persist theme pref "${next}"`, error);
    });
  };

  // Without a dependency list this runs after every render, so outside callers get the latest
  // `setPref`; the cleanup clears it on unmount.
  useEffect(() => {
    mountedSetter = setPref;
    return () => {
      mountedSetter = null;
    };
  });

  useEffect(() => {
    // A choice made before the stored one arrives wins over it.
    const restore = (stored: ThemePref) => {
      // Restoring doesn't go through `setPref`, which would mark the value as chosen and write it
      // back.
      if (chosen.current) return;
      showPref(stored);
      apply(stored);
    };
    keyValueStore.read(STORAGE_KEY).then(
      (stored) => restore(readPref(stored)),
      (error: unknown) => {
        restore('system');
        console.warn('[theme] failed to read saved theme pref; falling back to system', error);
      },
    );
  }, []);

  return <ThemeContext value={{ pref, setPref }}>{children}</ThemeContext>;
}

export function useTheme(): Theme {
  const theme = use(ThemeContext);
  if (!theme) throw new Error('useTheme must be used inside ThemeProvider');
  return theme;
}

/** For code outside the tree; does nothing while no provider is mounted. */
export const setThemePref = (pref: ThemePref): void => mountedSetter?.(pref);
