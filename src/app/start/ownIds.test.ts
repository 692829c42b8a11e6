/*
 * Follows the ids of a user and an organisation through the app while the fake server varies their
 * case. The login's spelling must appear in the token header, the inventory login and the data for
 * micro apps. The checks run before and after a restart, and a switch of the organisation follows
 * at the end.
 */
import { microAppLogin } from '@/common/web/microApp';
import { loginByJXC, loginWithEmail, switchOrgContext } from '@/core/actions/user';
import { postJsonAsync } from '@/core/ajax';
import { call, run } from '@/core/operation';
import { configureStore } from '@/core/store';
import { STORE_INSTANCE, setStoreInstance } from '@/core/store/instance';
import { saveNow } from '@/core/store/persistence';
import { fakeServer } from '@/core/testing/fakeServer';
import { _encode } from '@/core/utils/strings';

/**
 * Outlives the stores: the one made by the second `start` reads what the first one saved.
 */
const mockSaved = new Map<string, string>();

jest.mock('@/platform/vault', () => {
  const write = async (name: string, text: string) => void mockSaved.set(name, text);
  return {
    vault: {
      read: async (name: string) => mockSaved.get(name) ?? null,
      write,
      update: (name: string, change: (text?: string) => string) => write(name, change(mockSaved.get(name))),
    },
  };
});
jest.mock('@/platform/locale', () => ({ deviceLocale: () => 'zh-CN' }));

/**
 * Resolves when `configureStore` calls back, so the tests don't use the store before that.
 */
const start = () =>
  new Promise<void>((resolve) => {
    const store = configureStore(resolve);
    setStoreInstance(store);
  });

test('the ids of the user and the organisation leave the app as the login spelt them, also after a restart', async () => {
  const [uid, organization_id] = ['A1B2C3D4-00EF-4A00-8000-00000000000F', 'B1B2C3D4-00EF-4A00-8000-00000000000F'];
  const other = 'C1B2C3D4-00EF-4A00-8000-00000000000F';
  // A draft in lower case, saved before the login. This earlier spelling must not win over that of
  // the login.
  const draft = { UserLogID: '1', organization_id: organization_id.toLowerCase() };
  // The saved state must be in place before `start`, which reads it.
  mockSaved.set('state.other', '{"isReadPolicy":true}');
  mockSaved.set('state.dr', JSON.stringify({ draft_list: [draft] }));
  const server = fakeServer();
  // The login response itself is mixed: its list has the organisations in lower case, its
  // `organization_id` in upper case.
  const role_contexts = [organization_id, other].map((id) => ({ orgID: id.toLowerCase(), orgUserID: uid }));
  const profile = { role_contexts, uid, organization_id, token: 'T1', realname: '王芳' };
  await start();

  server.answers({ result: true, data: profile });
  await call(loginWithEmail('wang', 'secret'));
  // Elsewhere the server spells them in another way.
  server.answers({ result: true, data: { data_list: [{ id: uid.toLowerCase() }] } });
  const { data } = await postJsonAsync('a/b');
  // The id came in lower case and has been changed to the spelling in the store, so the two can be
  // compared directly.
  expect(data.data_list[0].id).toBe(STORE_INSTANCE?.getState().user.userInfo?.uid);

  for (const restarted of [false, true]) {
    if (restarted) {
      // Writes the state out first; the new store knows nothing else of the login.
      await saveNow();
      await start();
    }
    // Read anew in each round, since the restart has replaced the store.
    const { userInfo } = STORE_INSTANCE!.getState().user;
    await postJsonAsync('a/b');
    expect(server.sent.at(-1)?.headers.token).toBe(`T1,${organization_id}`);
    await run(loginByJXC(userInfo!.uid));
    expect(server.sent.at(-1)?.body).toEqual({ userId: uid });
    expect(microAppLogin(userInfo, 'x')).toContain(_encode(`"uid":"${uid}","organization_id":"${organization_id}"`));
  }

  // The login has listed the other organisation in lower case.
  server.answers({ result: true, data: { ...profile, organization_id: other, token: 'T2' } });
  await call(switchOrgContext(uid));
  await postJsonAsync('a/b');
  // The spelling of the new profile counts, not the lower case under which the list had named this
  // organisation before.
  expect(server.sent.at(-1)?.headers.token).toBe(`T2,${other}`);
});
