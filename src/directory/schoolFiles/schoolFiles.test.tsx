/*
 * Tests the pure helpers for badges, places and qualifications first, then whole screens against a
 * fake server. In the screen tests `open` sets the first answer and renders, `press` acts like the
 * user, and `saved` returns the update that was sent. Most of these tests save without a change
 * and compare the body with the record, which shows what a round trip through the form keeps,
 * converts or drops.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { DialogHost } from '@/common/dialog';
import { NavigationProvider } from '@/common/navigation';
import { fakeServer } from '@/core/testing/fakeServer';
import { memoryStore } from '@/core/testing/memoryStore';
import type { Wire } from '@/core/types';
import { courseBadges } from '../addressBooks/courseBadges';
import { qualificationOf } from './qualification';
import { locationOf } from './school';
import {
  Certification,
  CommunicationRecords,
  FamilyInformation,
  ImportInformation,
  Relation,
  SchoolInformation,
  TakeOffice,
} from './screens';

// "口才练字" fits two kinds but counts only as 口; 书 comes from "练字" alone. The empty name gives no
// badge.
test('courses of one kind share a badge, and the first rule wins', () => {
  const names = ['口才练字', '口才', '璟珀森英语', '练字', '4M全脑训练', '珠心算', ''];
  expect(courseBadges(names)).toEqual(['口', '英', '书', '4M', '珠']);
});

// In the last case the empty region and "尔湾" join to ",尔湾", so the text is first "美国,,尔湾" and then
// loses one comma. China is left out of its own places.
test.each([
  [{ Country: '中国', RegionPath: '浙江省,杭州市', Township: '蒋村', OrginOther: '一区' }, '浙江省,杭州市,蒋村,一区'],
  [{ Country: '新加坡', RegionPath: '' }, '新加坡'],
  [{ Country: '美国', RegionPath: '', OrginOther: '尔湾' }, '美国,尔湾'],
])('%j is shared as %s', (org, title) => expect(locationOf({ OrganizationID: '', ...org })).toBe(title));

test.each([undefined, '', 'null', '{"data":', '{"data":[]}'])('a section of %j opens with an empty entry', (text) =>
  expect(qualificationOf({ Performance: text }).Performance).toEqual([{ key: expect.any(String), value: '' }]),
);

describe("a school's records", () => {
  const server = fakeServer();
  const navigation = { goBack: jest.fn(), addListener: () => ({ remove() {} }) } as Wire;
  // The asynchronous `act` waits for the updates that follow the press, such as a request and its
  // answer.
  const press = (text: string | RegExp) => act(async () => void fireEvent.press(screen.getByText(text)));
  // The answer must be set before rendering, because the screens load as soon as they appear.
  const open = async (Screen: ComponentType<Wire>, data: object, status?: number) => {
    server.answers({ result: true, data }, status);
    await render(
      <NavigationProvider frame={{ navigation, setHeader: () => {} }}>
        <Screen navigation={navigation} params={{ orgId: 'o', masterName: '新校长', masterPhone: '139' }} />
        <DialogHost />
      </NavigationProvider>,
    );
  };
  // Finds an edit by "Update" in its address. An addition has another path and would not be found.
  const saved = async () => {
    await press('编辑');
    await press('保存');
    return server.sent.find(({ address }) => address.includes('Update'))!;
  };
  // Months count from 0 in `Date.UTC`, so this is 9 March.
  const day = `/Date(${Date.UTC(2026, 2, 9)})/`;
  const noFiles = { ImageField: [], VoiceField: [], AttachmentField: [], Attachments: [] };
  // The server is shared by all tests here. Without emptying `sent`, `saved` could return the
  // update of an earlier test.
  beforeEach(() => {
    jest.useFakeTimers();
    memoryStore();
    server.sent.length = 0;
  });
  afterEach(() => jest.useRealTimers());

  test.each<[string, ComponentType<Wire>]>([
    ['schools', SchoolInformation],
    ['talks', CommunicationRecords],
    ['related schools', Relation],
    ['principals', FamilyInformation],
    ['qualifications', Certification],
  ])('%s that are at no known address have failed to load: they are not "none"', async (_, Screen) => {
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    await open(Screen, {}, 404);
    expect(screen.getByText('点击重新加载')).toBeTruthy();
  });

  test('an untouched edit keeps whom a talk was with, and the sounds and files that it does not show', async () => {
    const file = (DocType: string) => ({ DocType, FileName: DocType, RelativeUrl: `/${DocType}` });
    // Listed attachments have a full address and keep the stored one in `oldRelativeUrl`; the body
    // must contain the stored one only.
    const listed = ['file', 'voice', 'image'].map((type) => ({
      ...file(type),
      RelativeUrl: `https://a/${type}`,
      oldRelativeUrl: `/${type}`,
    }));
    // Differs from the route's "新校长" and "139", so the test fails if an edit takes those instead.
    const whom = { CommunicationTarget: '省会长', OrganizationPrincipal: '老校长', Telephone: '138' };
    const talk = { CommonID: 't', CommonRecord: '续约', ...whom };
    await open(CommunicationRecords, {
      result: true,
      data_list: [{ ...talk, CommonDate: day, CommAttachment: listed }],
    });
    await press(/沟通内容/);
    const { address, body } = await saved();
    // Images come first in the body, then voices, then files, although the list had them the other
    // way round.
    const all = ['image', 'voice', 'file'].map(file);
    expect(address).toMatch('//SSOExtension/UpdateCommunRecord');
    expect(body).toEqual({
      ...talk,
      OrganizationID: 'o',
      CommonDate: '2026-03-09',
      CommAttachment: all,
      ImageField: all,
      VoiceField: [file('voice')],
      AttachmentField: [file('file')],
    });
  });

  // Important information has no form field for `HandlResult` or `State`, so its body must lack
  // them even though the row has both.
  test.each([
    ['an office', TakeOffice, { OrgInfoType: 3, HandlResult: '会长', State: '1' }],
    ['important information', ImportInformation, { OrgInfoType: 4 }],
  ])(
    'an untouched edit sends of %s its own fields only, and no date where there is none',
    async (_name, Screen, own) => {
      const record = { CriminalRecordID: 'c', EventDetails: '周明远' };
      // This `WorkTime` is long enough to pass the length check in `endOf`, so it is the empty
      // result of `showDate` that must keep it out of the body. `State` arrives as 1 and leaves as
      // '1'.
      const more = { CriminalDate: day, HandlResult: '会长', State: 1, WorkTime: '/Date(-62135596800000)/' };
      await open(Screen, { result: true, data_list: [{ ...record, ...more }] });
      await press(/2026-03-09/);
      const always = { ...record, ...noFiles, OrganizationID: 'o', CriminalDate: '2026-03-09' };
      expect((await saved()).body).toEqual({ ...always, ...own });
    },
  );

  test('when the list could not be loaded anew, a record can be read, but an edit waits for its new values', async () => {
    await open(ImportInformation, {
      result: true,
      data_list: [{ CriminalRecordID: 'c', EventDetails: '选址', CriminalDate: day }],
    });
    await press(/2026-03-09/);
    await press('编辑');
    // From here each request waits for its own answer. Request 0 was the first list, 1 is the
    // save, 2 the reload that fails, and 3 the reload that the second edit waits for.
    const answer = server.holds();
    await press('保存');
    await act(async () => answer(1, { result: true }));
    await act(async () => answer(2, { result: false }));
    await act(async () => jest.advanceTimersByTime(500));
    await press(/2026-03-09/);
    await press('编辑');
    // The old values can be read, but saving them could undo what was just saved, so the button is
    // missing until request 3 is answered.
    expect(screen.queryByText('保存')).toBeNull();
    expect(server.sent.filter(({ address }) => address.includes('GetCriminalList'))).toHaveLength(3);
    const data = { result: true, data_list: [{ CriminalRecordID: 'c', EventDetails: '新址', CriminalDate: day }] };
    await act(async () => answer(3, { result: true, data }));
    expect(screen.getByText('保存')).toBeTruthy();
    expect(screen.getByDisplayValue('新址')).toBeTruthy();
  });

  // An only principal opens without a press on a card, so `saved` can start with the edit at once.
  test("an untouched edit sends an only principal's family as it came; the record opens again, and closing it leaves the screen", async () => {
    const record = { MasterID: 'm', RealName: '周明远', FranceBirthType: 2, FamilyInfo: 'no JSON' };
    await open(FamilyInformation, [{ ...record, Telphone: '138' }]);
    // The phone number is not part of the body, and a `FamilyInfo` that can't be parsed goes back
    // unchanged.
    expect((await saved()).body).toEqual(record);
    await act(async () => jest.advanceTimersByTime(500));
    expect(navigation.goBack).not.toHaveBeenCalled();
    await press('返回');
    expect(navigation.goBack).toHaveBeenCalledTimes(1);
  });
});
