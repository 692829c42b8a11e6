import { StyleSheet, View } from 'react-native';
import { LabelValueField, PillButton } from '@/common/controls';
import { isSure, send } from '@/common/dialog';
import { FINISHED, useSingleFlight } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { PersonHead } from '@/common/people';
import { type Choice, RecordDetail, RecordIndex, type RecordParams, recordKind } from '@/common/record';
import { QKColors, radius, space } from '@/common/theme';
import {
  organizationAccountBindQuery,
  organizationAccountBindSave,
  organizationAccountBindUnty,
  organizationAccountKeyValue,
} from '@/core/actions/organisation';
import { call } from '@/core/operation';

interface SubAccount {
  mapID: string;
  username: string;
  realname: string;
}

/** A main account and the accounts linked to it. */
export interface BindingRow {
  userid: string;
  username: string;
  realname: string;
  icon?: string;
  orgname?: string;
  child?: SubAccount[];
}

const named = ({ username = '', realname = '' }: Pick<SubAccount, 'username' | 'realname'>) =>
  `${username}(${realname})`;

async function searchAccounts(username: string): Promise<Choice[] | undefined> {
  const { ok, rows } = await call(organizationAccountKeyValue({ username }));
  return ok ? rows.map((entry) => ({ label: entry.username, value: entry.userID })) : undefined;
}

interface Values {
  main?: Choice;
  vice?: Choice;
}

/** For an existing binding: further accounts are linked to the same main account. */
const isThere = (_values: unknown, { userid }: Partial<BindingRow>) => !!userid;

export const binding = recordKind({
  noun: '盟校账号绑定',
  idOf: ({ userid }: BindingRow) => userid,
  words: { notSaved: '调用失败' },
  load: organizationAccountBindQuery,
  query: { username: '' },
  card: ({ realname, username, orgname, icon }) => ({
    title: realname,
    beside: username,
    facts: [['', orgname]],
    avatar: { picture: icon, name: realname },
  }),

  detail: 'organizationAccountBindDetail',
  editAdds: true,
  above: ({ realname, icon, username }) => (
    <PersonHead name={realname} picture={icon} label="主账号" account={username} />
  ),
  below: ({ child = [] }) => child.length > 0 && <SubAccounts accounts={child} />,

  search: {
    fields: [{ name: 'username', label: '账号', hint: '请输入被搜索人的账号', max: 20 }],
    start: { username: '' },
  },

  form: {
    start: (row: Partial<BindingRow>): Values => ({
      main: row.userid ? { value: row.userid, label: named(row as BindingRow) } : undefined,
    }),
    fields: [
      [
        { name: 'fixedMain', label: '主账号', type: 'fixed', text: named, when: isThere },
        {
          name: 'main',
          label: '主账号',
          type: 'find',
          load: searchAccounts,
          required: true,
          when: (values, row) => !isThere(values, row),
        },
        { name: 'vice', label: '副账号', type: 'find', load: searchAccounts, required: true },
      ],
    ],
    save: ({ main, vice }) =>
      organizationAccountBindSave({ MainUserID: String(main?.value), ViceUserID: String(vice?.value) }),
  },
});

function SubAccounts({ accounts }: { accounts: SubAccount[] }) {
  const navigation = useNavigation();
  const [unbind] = useSingleFlight(async ({ mapID }: SubAccount) => {
    if (!(await isSure({ message: '你确定要解除绑定吗？', destructive: true }))) return;
    const words = { done: '解除绑定成功', failed: 'loginFailed' };
    const { ok, unanswered } = await send(organizationAccountBindUnty({ mapID }), words);
    // Without a response only the list shows whether it was deleted.
    if (!ok && !unanswered) return;
    (navigation.state.params as RecordParams<BindingRow>).viewCallback({ is_changed: true });
    navigation.goBack();
    return FINISHED;
  });
  return (
    <View style={styles.accounts}>
      {accounts.map((each) => (
        <View key={each.mapID} style={[styles.account, each === accounts[0] && styles.first]}>
          <LabelValueField label="副账号" value={named(each)} multine containerStyle={styles.name} />
          <PillButton title="解除绑定" onPress={() => void unbind(each)} />
        </View>
      ))}
    </View>
  );
}

export const OrganizationAccountBindIndex = () => <RecordIndex of={binding} />;
export const OrganizationAccountBindDetail = () => <RecordDetail of={binding} />;

const styles = StyleSheet.create({
  accounts: { borderRadius: radius.m, paddingHorizontal: space.l, backgroundColor: QKColors.whiteBackground },
  account: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  first: { borderTopWidth: 0 },
  name: { flex: 1, borderBottomWidth: 0 },
});
