import type { Wire } from '../types';
import { slice } from './slice';

/** A group or an entry of the user's menus. */
export interface MenuItem {
  /** Resolved to a route and an icon by the workbench. */
  key: string;
  name: string;
  /** The platforms that offer the function; the phone client looks for "app". */
  support?: string;
  /** The route to open if the app has none for `key`. */
  routeName?: string;
  child?: MenuItem[];
  /** False hides the group or entry. */
  isNeed?: Wire;
  /** Shown in a separate group, not in its own. */
  other?: Wire;
  visible?: boolean;
}

interface MenuState {
  items: MenuItem[];
  roles: Wire[];
  navpath: Wire[];
  dailyFuns: Wire[];
}

const initial: MenuState = { items: [], roles: [], navpath: [], dailyFuns: [] };

/** Top-level entries that exist on other platforms only. */
const elsewhere = new Set(['退费审核', '报名查询', '报名费用查询', '活动统计（按省）', '总部账户', '提现管理', '审批']);

/** An entry without a name or key can't be shown or opened. */
const isWhole = ({ key, name }: MenuItem) => Boolean(key && name);

function withVisibility(entry: MenuItem): MenuItem {
  const child = entry.child
    ?.filter(isWhole)
    .map((item) => ({ ...item, visible: Boolean(item.support?.includes('app')) }));
  return { ...entry, ...(child && { child }), visible: child ? child.some((item) => item.visible) : true };
}

export const menu = slice<MenuState>(initial, {
  ORGANISATION_SWITCHED: () => initial,
  GET_ALL_MENU: (state, { data }) => ({
    ...state,
    items: (data.menus ?? [])
      .filter((entry: MenuItem) => isWhole(entry) && !elsewhere.has(entry.name))
      .map(withVisibility),
    roles: data.roles ?? [],
  }),
});
