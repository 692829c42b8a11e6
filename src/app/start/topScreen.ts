/*
 * Derives the start screen from the stored state alone, without side effects. The guide and the
 * advertisement come before the login, and the organisations matter only after it.
 */
import type { RoleContext } from '@/core/store/user';
import { sameValue } from '@/core/utils/values';

export type TopScreen = 'guide' | 'advertisement' | 'login' | 'navigator' | 'chooseOrganisation' | 'noOrganisation';

interface Situation {
  appVersion: string;
  lastedAppVersion?: string;
  /** The advertisement has not been shown or skipped since the app started. */
  isGuanggao: boolean;
  hide_ad?: boolean;
  isLoggedIn: boolean;
  role_contexts?: RoleContext[];
  currentOrgID?: string | null;
}

export const isHeadquarters = (context: RoleContext) => sameValue(context.orgType, 1);

/** Selects the screen to show: the first rule that applies. */
export function topScreen(now: Situation): TopScreen {
  if (now.appVersion !== (now.lastedAppVersion ?? '')) return 'guide';
  // An unknown `hide_ad` counts as not hidden.
  if (now.hide_ad !== true && now.isGuanggao) return 'advertisement';
  if (!now.isLoggedIn) return 'login';

  const contexts = now.role_contexts ?? [];
  const schools = contexts.filter((context) => !isHeadquarters(context));
  const chosen = contexts.find((context) => sameValue(context.orgID, now.currentOrgID));
  if (schools.length === 1) {
    // A single school needs no choice, so its `orgPAS` decides, unless the headquarters are the
    // current organisation.
    const mayEnter = schools[0].orgPAS || (chosen && isHeadquarters(chosen));
    return mayEnter ? 'navigator' : 'noOrganisation';
  }
  // With no school or several, a current organisation is enough, whatever its `orgPAS`. The same
  // goes for fewer than two contexts, where there is nothing to choose.
  if (contexts.length < 2 || now.currentOrgID) return 'navigator';
  return schools.some((school) => school.orgPAS) ? 'chooseOrganisation' : 'noOrganisation';
}
