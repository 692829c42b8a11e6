import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AttachmentList } from './AttachmentList';
import { MediaUploadField } from './MediaUploadField';
import { documentName } from './openDocument';

const mockAdd = jest.fn();
let mockRemove: () => void;
jest.mock('./photos', () => ({ addPhotos: () => mockAdd() }));
jest.mock('./showPictures', () => ({
  previewPhoto: (photo: object, remove: (photo: object) => void) => {
    mockRemove = () => remove(photo);
  },
}));

const photo = (url: string) => ({ url, fullUrl: `https://a${url}`, name: 'IMG_0001.jpg' });
const press = (label: string, at = 0) =>
  act(async () => void (await fireEvent.press(screen.getAllByLabelText(label)[at]!)));

test('of two photos with one name only the removed one goes, and the owner hears of each step', async () => {
  const lists: string[][] = [];
  const onUploaded = jest.fn();
  mockAdd.mockResolvedValue([photo('/2')]);
  await render(
    <MediaUploadField
      field="Photos"
      fileSchema="DRFiles"
      uploadFiles={[photo('/1')]}
      onUploaded={onUploaded}
      getUploadFiles={({ files }, replace) =>
        lists.push([...files.map(({ url }) => url), ...(replace ? ['replace'] : [])])
      }
    />,
  );
  await press('添加图片');
  expect(onUploaded.mock.calls).toEqual([['Photos', photo('/2')]]);
  await press('IMG_0001.jpg');
  await act(async () => mockRemove());
  expect(lists).toEqual([['/1'], ['/1', '/2'], ['/2', 'replace'], ['/2']]);
  expect(screen.getAllByLabelText('IMG_0001.jpg')).toHaveLength(1);
});

test('an editor takes files out by their address and keeps showing what is added later', async () => {
  const file = (n: number) => ({ FileName: '通知.pdf', DocType: '.pdf', fullUrl: `https://a/${n}` });
  const deleteFile = jest.fn();
  const { rerender } = await render(<AttachmentList noAction files={[file(1), file(2)]} deleteFile={deleteFile} />);
  await press('删除 通知.pdf', 1);
  expect(deleteFile.mock.calls).toEqual([[file(2)]]);
  await rerender(<AttachmentList noAction files={[file(1), file(2), file(3)]} />);
  expect(screen.getAllByText('通知.pdf')).toHaveLength(2);
});

test.each([
  ['通知.DOCX', '.docx', '通知.DOCX'],
  ['v1.2 通知', 'pdf', 'v1.2 通知.pdf'],
])('%s of type %s opens as %s', (name, type, opened) => {
  expect(documentName({ name, type })).toBe(opened);
});
