import type { UploadedFile } from '@/core/media';
import type { Wire } from '@/core/types';
import type { AttachmentItem } from './openDocument';

/** As a record lists it, `RelativeUrl` is the address to open; as a save sends it, the path on the server. */
export interface StoredAttachment {
  DocType: string;
  FileName: string;
  RelativeUrl: string;
  /** In a list: the path on the server. */
  oldRelativeUrl?: string;
}

/** A record's attachments as a form holds them; with `docType` only those of that kind. */
export const toItems = (list?: StoredAttachment[] | '', docType?: string): AttachmentItem[] =>
  (list || [])
    .filter(({ DocType }) => !docType || DocType === docType)
    .map(({ DocType, FileName, RelativeUrl, oldRelativeUrl }) => ({
      DocType,
      FileName,
      RelativeUrl: oldRelativeUrl ?? RelativeUrl,
      fullUrl: RelativeUrl,
    }));

/** An upload's reply as a form holds it. */
export const toItem = ({ url, type, name, fullUrl }: UploadedFile): AttachmentItem => ({
  RelativeUrl: url,
  DocType: type,
  FileName: name,
  fullUrl,
});

/** What a save sends of items and of uploads' replies; `docType` goes in place of their own. */
export const toStored = (files: Wire[], docType?: string): StoredAttachment[] =>
  files.map((file) => ({
    DocType: docType ?? file.DocType ?? file.type,
    RelativeUrl: file.RelativeUrl ?? file.url,
    FileName: file.FileName ?? file.name,
  }));
