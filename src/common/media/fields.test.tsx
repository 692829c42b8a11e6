/*
 * Tests photo fields, attachment lists and the opening of documents, with the upload and the photo
 * picker replaced by mocks. An upload stays open until a test answers it, so a test can press
 * save, delete or close the form in between. `Form` is a small form with a save button, which
 * shows what would be stored at which moment.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useRef, useState } from 'react';
import { Pressable, Text } from 'react-native';
import { DialogHost, showOverlay } from '@/common/dialog';
import { shownToast } from '@/common/dialog/Toast';
import { useHeldWork } from '@/common/hooks';
import { AttachmentList } from './AttachmentList';
import { documentName, openDocument } from './openDocument';
import { PhotoField } from './PhotoField';
import { toItems, toStored } from './storedAttachments';

/**
 * The names must begin with `mock`: Jest moves `jest.mock` calls above the imports and allows only
 * such outer variables in them.
 */
const mockUpload = jest.fn();
const mockPick = jest.fn();
jest.mock('@/core/media', () => ({ uploadFile: (...args: unknown[]) => mockUpload(...args) }));
// Everything but `pickPhoto` stays real. The arrow function looks up `mockPick` when it's called,
// by which time it has been set.
jest.mock('./photos', () => ({ ...jest.requireActual('./photos'), pickPhoto: (how: object) => mockPick(how) }));

const photo = (url: string) => ({ url, fullUrl: `https://a${url}`, name: 'IMG_0001.jpg' });
/**
 * The async `act` also lets promises that follow from the press settle before the test goes on.
 * `at` chooses among several elements with the same label.
 */
const press = (label: string, at = 0) => act(async () => void fireEvent.press(screen.getAllByLabelText(label)[at]!));

/**
 * One entry for each open upload, the oldest first. `arrives` and `isRefused` answer that one, and
 * fail if none is open.
 */
let replies: ((reply: object) => void)[];
const arrives = (url: string) => act(async () => replies.shift()!({ result: true, data: photo(url) }));
const isRefused = () => act(async () => replies.shift()!({ result: false, message: '文件太大' }));
beforeEach(() => {
  jest.useFakeTimers();
  replies = [];
  mockUpload.mockImplementation(() => new Promise((reply) => replies.push(reply)));
  // The default is a pick of one photo. Tests that need two override it.
  mockPick.mockResolvedValue([{ name: 'a' }]);
});
afterEach(() => jest.useRealTimers());

const saved = jest.fn();
function Form() {
  const [photos, setPhotos] = useState([photo('/0')]);
  const { hold, settled } = useHeldWork();
  // `save` belongs to the render in which it was pressed, so its own `photos` would be outdated
  // after the wait. The ref gives the list with the photos that came in meanwhile.
  const latest = useRef(photos);
  latest.current = photos;
  // Nothing is saved if `settled` reports a failure.
  const save = async () => (await settled()) && saved(latest.current.map(({ url }) => url));
  return (
    <>
      <PhotoField photos={photos} onChange={setPhotos} target={{}} several most={4} hold={hold} />
      <Pressable aria-label="保存" onPress={save} />
    </>
  );
}

describe('a save that is pressed while photos are on their way', () => {
  beforeEach(async () => {
    saved.mockClear();
    // Applies to the first pick only, so a second press on the add button gets the default of one
    // photo.
    mockPick.mockResolvedValueOnce([{ name: 'a' }, { name: 'b' }]);
    await render(<Form />);
    await press('添加图片');
  });

  test('goes on with all of them, a second batch too, and without one that was removed meanwhile', async () => {
    await press('添加图片');
    // The stored photo, the first batch of two and the second of one make 4, the limit. Photos
    // count while they're still being uploaded, so the add button is gone already.
    expect(screen.queryByLabelText('添加图片')).toBeNull();
    // The first delete button belongs to '/0', which is therefore missing from the saved list.
    await press('删除');
    await press('保存');
    // Three photos are waiting but just one upload is open, since they're sent one after another.
    expect(replies).toHaveLength(1);
    for (const url of ['/1', '/2', '/3']) await arrives(url);
    await act(async () => jest.advanceTimersByTime(0));
    expect(saved.mock.calls).toEqual([[['/1', '/2', '/3']]]);
  });

  test('names a refused one, says that nothing was saved, and can be pressed again', async () => {
    await press('保存');
    await isRefused();
    await arrives('/2');
    await act(async () => jest.advanceTimersByTime(0));
    expect(shownToast()?.content).toBe(
      '上传附件失败：文件太大（2个文件中有1个未上传），内容尚未保存。请重新添加文件后再保存',
    );
    expect(saved).not.toHaveBeenCalled();
    // The failure has been reported, so this save has nothing left to wait for and takes the
    // photos that did arrive.
    await press('保存');
    expect(saved.mock.calls).toEqual([[['/0', '/2']]]);
  });
});

test('a save waits for a photo that is still being compressed', async () => {
  // Replaced below by the function that resolves the pick, so the test decides when the compressed
  // files are ready.
  let ready = (_files: object[]) => {};
  mockPick.mockReturnValueOnce(new Promise((picked) => (ready = picked)));
  saved.mockClear();
  await render(<Form />);
  await press('添加图片');
  // Tells the field that the user has chosen, though the files aren't there yet. From here on a
  // save has to wait.
  mockPick.mock.lastCall[0].onChosen();
  await press('保存');
  await act(async () => ready([{ name: 'a' }]));
  await arrives('/1');
  await act(async () => jest.advanceTimersByTime(0));
  expect(saved.mock.calls).toEqual([[['/0', '/1']]]);
});

test('after the form has closed, an uploaded photo is ignored and the rest is not sent', async () => {
  const onChange = jest.fn();
  mockPick.mockResolvedValue([{ name: 'a' }, { name: 'b' }]);
  await render(<PhotoField photos={[]} onChange={onChange} target={{}} several />);
  await press('添加图片');
  await screen.unmount();
  // Answers the upload that was under way when the form closed. The second photo must not start
  // one after it.
  await arrives('/1');
  expect(onChange).not.toHaveBeenCalled();
  expect(replies).toHaveLength(0);
});

test('the value "" is no file', async () => {
  await render(<AttachmentList files="" />);
  expect(screen.queryByText('附件')).toBeNull();
});

test('an existing attachment is saved with its stored path, a new one with the path of its upload', () => {
  // `RelativeUrl` holds the full address for showing the file, `oldRelativeUrl` the path as it was
  // stored. Saving has to write the path back.
  const kept = toItems([{ DocType: 'image', FileName: 'a.jpg', RelativeUrl: 'https://a/1', oldRelativeUrl: '/1' }]);
  expect(kept[0]!.fullUrl).toBe('https://a/1');
  expect(toStored([...kept, photo('/2')], 'image')).toEqual([
    { DocType: 'image', FileName: 'a.jpg', RelativeUrl: '/1' },
    { DocType: 'image', FileName: 'IMG_0001.jpg', RelativeUrl: '/2' },
  ]);
});

test('an editor removes files by URL, and still shows those that are added later', async () => {
  // The files share one name, so only the URL tells them apart.
  const file = (n: number) => ({ FileName: '通知.pdf', DocType: '.pdf', fullUrl: `https://a/${n}` });
  const deleteFile = jest.fn();
  const { rerender } = await render(<AttachmentList noAction files={[file(1), file(2)]} deleteFile={deleteFile} />);
  await press('删除 通知.pdf', 1);
  expect(deleteFile.mock.calls).toEqual([[file(2)]]);
  // The parent still passes the removed file, so the list has to remember the removal itself:
  // files 1 and 3 remain.
  await rerender(<AttachmentList noAction files={[file(1), file(2), file(3)]} />);
  expect(screen.getAllByText('通知.pdf')).toHaveLength(2);
});

// An extension that matches the type is kept, whatever its case. Otherwise the type is added, with
// a dot if it lacks one, and the '.2 通知' in the second name doesn't count as an extension.
test.each([
  ['通知.DOCX', '.docx', '通知.DOCX'],
  ['v1.2 通知', 'pdf', 'v1.2 通知.pdf'],
])('%s of type %s opens as %s', (name, type, opened) => {
  expect(documentName({ name, type })).toBe(opened);
});

test('an attached picture opens in the preview that can download it', async () => {
  const navigate = jest.fn();
  // The upper-case type has to be recognised as a picture too.
  await openDocument({ navigate } as never, { name: '海报', type: '.PNG', url: 'https://a/1' });
  const lectures = [expect.objectContaining({ name: '海报', file_url: 'https://a/1', detail_type: 'img' })];
  expect(navigate.mock.calls).toEqual([['ViewNewPictures', expect.objectContaining({ lectures, isFromEmail: true })]]);
});

test('in a form that lies over its screen, an attached picture opens over the form', async () => {
  const navigate = jest.fn();
  await render(<DialogHost />);
  // Stands for a form in an overlay. A screen opened by `navigate` would lie beneath it, so the
  // picture has to come up as an overlay as well.
  await act(async () => showOverlay(() => <Text>表单</Text>));
  await act(async () => openDocument({ navigate } as never, { name: '海报', type: '.png', url: 'https://a/1' }));
  expect(navigate).not.toHaveBeenCalled();
  expect(screen.getByLabelText('图片')).toBeTruthy();
});
