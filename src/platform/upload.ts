import type { PickedFile } from './picker';

export interface UploadRequest {
  url: string;
  headers: Record<string, string>;
  /** Form fields beside the file. */
  fields: Record<string, string>;
  file: Pick<PickedFile, 'uri' | 'name' | 'type' | 'file'>;
  /** The form field of the file itself. */
  field?: string;
  /** 0 to 100. */
  onProgress?(percent: number): void;
}

/** An upload that makes no progress for this long is aborted. */
const TIMEOUT_MS = 60_000;

interface PhoneForm extends FormData {
  getParts(): { headers: Record<string, string> }[];
}

/**
 * React Native encodes the names of files, which servers take as they are: users would see "%E7%85%A7%E7%89%87.jpg".
 * Like browsers, this only encodes quotes and line breaks.
 */
function withPlainNames(form: PhoneForm) {
  const parts = form.getParts();
  for (const { headers } of parts) {
    const encoded = headers['content-disposition']!.replace(/%(?=22|0A|0D)/g, '%25');
    headers['content-disposition'] = decodeURIComponent(encoded);
  }
  return Object.assign(form, { getParts: () => parts });
}

/** Posts one file as a multipart form. Resolves to the response, whatever its status; rejects if there is none. */
export async function upload(request: UploadRequest): Promise<{ status: number; body: string }> {
  const form = new FormData();
  for (const [name, value] of Object.entries(request.fields)) form.append(name, value);
  const { file, uri, name, type } = request.file;
  if (file) form.append(request.field ?? 'file', file, name);
  else {
    form.append(request.field ?? 'file', { uri, name, type } as unknown as Blob);
    withPlainNames(form as PhoneForm);
  }

  // `fetch` reports no upload progress.
  const transfer = new XMLHttpRequest();
  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      clearTimeout(timer);
      timer = setTimeout(() => transfer.abort(), TIMEOUT_MS);
    };
    const fail = (reason: string) => () => {
      clearTimeout(timer);
      reject(new Error(reason));
    };
    transfer.upload.onprogress = ({ loaded, total }) => {
      wait();
      if (total > 0) request.onProgress?.(Math.floor((loaded / total) * 100));
    };
    transfer.onload = () => {
      clearTimeout(timer);
      resolve({ status: transfer.status, body: transfer.responseText });
    };
    transfer.onerror = fail('The connection broke off during the upload.');
    transfer.onabort = fail('The server stopped answering during the upload.');
    transfer.open('POST', request.url);
    for (const [header, value] of Object.entries(request.headers)) transfer.setRequestHeader(header, value);
    wait();
    transfer.send(form);
  });
}
