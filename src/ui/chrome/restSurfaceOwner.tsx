import { createContext, type Dispatch, type ReactNode, use, useLayoutEffect, useReducer } from 'react';

/** The surfaces that can show the running rest; an earlier one takes it from a later one. */
const CLAIMANTS = ['session', 'drawer', 'workout-screen', 'tab-dock'] as const;

type RestClaimant = (typeof CLAIMANTS)[number];

interface ClaimChange {
  claimant: RestClaimant;
  holds: boolean;
}

/** Each of the tabs claims for the tab dock, so a name can stand in the list more than once. */
function changeClaims(
  claims: readonly RestClaimant[],
  { claimant, holds }: ClaimChange,
): readonly RestClaimant[] {
  return holds ? [...claims, claimant] : claims.filter((_, place) => place !== claims.indexOf(claimant));
}

const OwnerContext = createContext<RestClaimant | null>(null);
const ChangeContext = createContext<Dispatch<ClaimChange>>(() => {});

/** Sees to it that one surface at a time shows the rest. */
export function RestSurfaceOwnerProvider({ children }: { children: ReactNode }) {
  const [claims, change] = useReducer(changeClaims, []);
  const owner = CLAIMANTS.find((claimant) => claims.includes(claimant)) ?? null;
  return (
    <ChangeContext value={change}>
      <OwnerContext value={owner}>{children}</OwnerContext>
    </ChangeContext>
  );
}

/** Claims the rest while `active`, and tells whether this surface is to show it now. */
export function useOwnsRestSurface(claimant: RestClaimant, active: boolean): boolean {
  const owner = use(OwnerContext);
  const change = use(ChangeContext);
  // Before the frame is shown: two surfaces never stand there together.
  useLayoutEffect(() => {
    if (!active) return;
    change({ claimant, holds: true });
    return () => change({ claimant, holds: false });
  }, [active, claimant, change]);
  return active && (owner === null || CLAIMANTS.indexOf(claimant) <= CLAIMANTS.indexOf(owner));
}
