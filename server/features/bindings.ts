/*
 * Links sub-accounts to main accounts and lists the links by main account. The bindings are the
 * only state: a main account appears in the list as long as it has at least one, and vanishes with
 * its last. Names and organisations are read from the other tables at each request.
 */
import { HEADQUARTERS, organisations } from '../data/organisations';
import { isStaff, userByLogin, users } from '../data/people';
import { guid, matching, type Operations, ok, page, refuse, table } from '../kit';

/** A sub-account linked to a main account. */
interface Binding {
  mapID: string;
  MainUserID: string;
  ViceUserID: string;
}

/**
 * Both bindings share one main account, so the list starts with a single entry that has two
 * children.
 */
const bindings = table<Binding>('mapID', () => [
  { mapID: guid('map/1'), MainUserID: userByLogin('principal').uid, ViceUserID: userByLogin('xixi.sun').uid },
  { mapID: guid('map/2'), MainUserID: userByLogin('principal').uid, ViceUserID: userByLogin('consultant').uid },
]);

const schoolStaff = () => users.rows.filter((user) => isStaff(user) && user.organization_id !== HEADQUARTERS);

/**
 * Missing users or organisations give empty texts instead of an error.
 */
function mainAccount(MainUserID: string) {
  const user = users.get(MainUserID);
  return {
    userid: MainUserID,
    username: user?.loginname ?? '',
    realname: user?.realname ?? '',
    icon: user?.icon ?? '',
    orgname: organisations.get(user?.organization_id)?.orgName ?? '',
    child: bindings.rows
      .filter((binding) => binding.MainUserID === MainUserID)
      .map(({ mapID, ViceUserID }) => {
        const vice = users.get(ViceUserID);
        return { mapID, username: vice?.loginname ?? '', realname: vice?.realname ?? '' };
      }),
  };
}

export const operations: Operations = {
  'sso/OrganizationMapList': (body) => {
    // The set reduces several bindings of one main account to one entry, in the order of their
    // first appearance.
    const mains = [...new Set(bindings.rows.map((binding) => binding.MainUserID))].map(mainAccount);
    return page(matching(mains, body.username, 'username', 'realname'), body);
  },
  'sso/OrganizationAccountkeyvalue': ({ username }) =>
    page(
      matching(schoolStaff(), username, 'loginname', 'realname').map((user) => ({
        username: user.loginname,
        userID: user.uid,
      })),
    ),
  'sso/OrganizationMapSave': ({ MainUserID, ViceUserID }) => {
    if (MainUserID === ViceUserID) return refuse('主账号与副账号不能相同');
    // A sub-account can belong to one main account only, whereas a main account may have several
    // sub-accounts. To move one, its binding has to be removed first.
    if (bindings.rows.some((each) => each.ViceUserID === ViceUserID)) return refuse('该副账号已绑定');
    bindings.save({ MainUserID, ViceUserID });
    return ok();
  },
  'sso/OrganizationMapUnty': ({ mapID }) => bindings.remove(mapID),
};
