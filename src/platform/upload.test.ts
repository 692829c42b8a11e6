/*
 * Sends a file through `upload` with React Native's own form class and a fake request that keeps
 * the form's parts and answers at once.
 */
import { upload } from './upload';

test('on phones, a file keeps its name', async () => {
  let sent: { headers: Record<string, string> }[] = [];
  const { default: FormData } = jest.requireActual('react-native/Libraries/Network/FormData');
  Object.assign(globalThis, {
    FormData,
    XMLHttpRequest: class {
      upload = {};
      status = 200;
      responseText = 'ok';
      onload = () => {};
      open() {}
      send(form: { getParts(): typeof sent }) {
        sent = form.getParts();
        this.onload();
      }
    },
  });
  // Without a blob in `file`, `upload` restores the plain name: `%22` becomes `%2522` and decodes
  // to `%22` again, while `%25` decodes to "%".
  const file = { uri: 'file:///a', name: '50% "照片" 1.jpg', type: 'image/jpeg' };
  await upload({ url: 'https://school.example', headers: {}, fields: { functionType: 'DRFiles' }, file });
  expect(sent.map(({ headers }) => headers['content-disposition'])).toEqual([
    'form-data; name="functionType"',
    'form-data; name="file"; filename="50% %22照片%22 1.jpg"',
  ]);
});
