import { useServiceData } from '#app/foundation/service/use-service-data.ts';

export type OwnerPowers = {
  /** The signed-in user is the owner. */
  isOwner: boolean;
  /** The user holds the owner's work powers, as the owner or as the person the owner chose. */
  ownerPowers: boolean;
};

/** Whether owner-only actions are open to the signed-in user. False until the service says so. */
export function useOwnerPowers(): boolean {
  // Many screens ask on the side; it isn't for this question to end a session.
  const { data } = useServiceData<OwnerPowers | null>('/erp-config/owner-powers', { on401: 'refuse' });
  return data?.ownerPowers === true;
}
