/*
 * Checks how photos travel from the menu through permission and picker to the upload, and what the
 * user is told on the way. The code in `photos` and `permission` is real, while dialogs, picker,
 * platform permissions and the upload itself are mocked. Each test sets the answers of these
 * mocks, then compares the returned files with the calls the mocks received.
 */
import { Toast, toast } from '@/common/dialog';
import type { PickedFile } from '@/platform/picker';
import { addPhotos, uploadBatch, uploadInOrder } from './photos';

/**
 * Jest moves `jest.mock` above these lines, and its factories may only refer to outer variables
 * whose names start with "mock". The factories wrap them in functions, so that they are read at
 * the call, when they have a value.
 */
const mockUpload = jest.fn();
const mockPick = jest.fn();
const mockChoose = jest.fn();
const mockExplain = jest.fn();
const mockCamera = jest.fn();
// Replaces only `uploadFile`, so `askPermission` still runs the real `isPermitted`.
jest.mock('@/core/media', () => ({
  ...jest.requireActual('@/core/media'),
  uploadFile: (...args: unknown[]) => mockUpload(...args),
}));
jest.mock('@/platform/picker', () => ({ pick: (...args: unknown[]) => mockPick(...args) }));
jest.mock('@/platform/permissions', () => ({ permissions: { camera: () => mockCamera(), album: async () => true } }));
jest.mock('@/common/dialog', () => ({
  actionSheet: () => mockChoose(),
  explainPermission: (...args: unknown[]) => mockExplain(...args),
  toast: jest.fn(),
  Toast: { loading: jest.fn(), info: jest.fn(), hide: jest.fn() },
}));

const photo = (name: string): PickedFile => ({ uri: `file:///${name}`, name, type: 'image/jpeg', width: 1, height: 1 });
const files = ['a', 'b', 'c'].map(photo);
const target = { functionType: 'DRFiles' };

// Clears the recorded calls but keeps implementations, so a test that uploads must set its own
// reply.
beforeEach(() => jest.clearAllMocks());

test('photos are uploaded one after the other; a failed one is counted, and the others keep their order', async () => {
  const steps: string[] = [];
  mockUpload.mockImplementation(async (_path, _fields, { name }) => {
    steps.push(`send ${name}`);
    // Gives other code a turn before the answer. If uploads ran in parallel, "send b" would come
    // before "answer a".
    await Promise.resolve();
    steps.push(`answer ${name}`);
    return name === 'b' ? { result: false, message: '文件太大' } : { result: true, data: { url: name } };
  });
  expect(await uploadInOrder(files, target)).toEqual([{ url: 'a' }, { url: 'c' }]);
  expect(steps).toEqual(['send a', 'answer a', 'send b', 'answer b', 'send c', 'answer c']);
  // Comparing all calls also proves that there is one toast for the whole batch, not one for each
  // failure.
  expect(jest.mocked(toast).mock.calls).toEqual([['上传附件失败：文件太大（3个文件中有1个未上传）']]);
});

// The server reports success here, but neither `data` nor the reply itself has a usable address.
// An empty `url` counts as none.
test.each([[{ result: true }], [{ result: true, data: {} }], [{ result: true, data: { url: '' } }]])(
  'an upload answered with %j has failed',
  async (reply) => {
    mockUpload.mockResolvedValue(reply);
    expect(await uploadInOrder([photo('a')], target)).toEqual([]);
    expect(toast).toHaveBeenCalledWith('上传附件失败：文件未能保存，请重新上传');
  },
);

test('each file of a batch has its number; after a cancellation, the rest is not sent and a late response is ignored', async () => {
  const told: string[] = [];
  let over = false;
  mockUpload.mockImplementation(async (_path, _fields, { name }) => {
    // Becomes true while "b" is being sent. So "a" is reported, the answer for "b" is dropped, and
    // "c" is never sent.
    over = name === 'b';
    return { result: true, data: { url: name } };
  });
  await uploadBatch(
    files,
    { ...target, numbered: true },
    {
      isOver: () => over,
      onUploaded: ({ url }) => told.push(url),
      onProgress: () => {},
    },
  );
  expect(mockUpload.mock.calls.map(([, , , { field }]) => field)).toEqual(['file[0]', 'file[1]']);
  expect(told).toEqual(['a']);
});

test('a file beside "data" in the response is found', async () => {
  // Without `data`, the search for an address falls back to the reply, which is then returned
  // whole.
  const reply = { result: true, attachment_info: { FilePath: '/a' }, image_url: 'http://server/a' };
  mockUpload.mockResolvedValue(reply);
  expect(await uploadInOrder([photo('a')], { ...target, path: 'dr/UploadDRFiles' })).toEqual([reply]);
});

test('a cancellation and a refused permission send nothing, and leave no spinner', async () => {
  // The menu has camera at 0, album at 1 and cancel at 2, so 2 yields no source.
  mockChoose.mockResolvedValue(2);
  expect(await addPhotos(target)).toEqual([]);
  mockChoose.mockResolvedValue(0);
  mockCamera.mockResolvedValue(false);
  expect(await addPhotos(target)).toEqual([]);
  expect(mockExplain).toHaveBeenCalledTimes(1);
  expect(mockPick).not.toHaveBeenCalled();
  mockCamera.mockResolvedValue(true);
  // Permitted, but nothing chosen: the empty list must return before the first progress toast,
  // since nothing would hide it later.
  mockPick.mockResolvedValue([]);
  expect(await addPhotos(target)).toEqual([]);
  expect(mockUpload).not.toHaveBeenCalled();
  expect(Toast.loading).not.toHaveBeenCalled();
});
