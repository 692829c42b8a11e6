import type { UploadedFile } from '@/core/media';
import type { Wire } from '@/core/types';
import type { AttachmentItem } from './openDocument';

/** An attachment of a record. `RelativeUrl` is a full URL when loaded, but the path on the server when saved. */
export interface StoredAttachment {
  DocType: string;
  FileName: string;
  RelativeUrl: string;
  /** When loaded: the path on the server. */
  oldRelativeUrl?: string;
}

/** Converts the attachments of a record for a form; with `docType`, only those of that type. */
export const toItems = (list?: StoredAttachment[] | '', docType?: string): AttachmentItem[] =>
  (list || [])
    .filter(({ DocType }) => !docType || DocType === docType)
    .map(({ DocType, FileName, RelativeUrl, oldRelativeUrl }) => ({
      DocType,
      FileName,
      RelativeUrl: oldRelativeUrl ?? RelativeUrl,
      fullUrl: RelativeUrl,
    }));

/** Converts the response of an upload for a form. */
export const toItem = ({ url, type, name, fullUrl }: UploadedFile): AttachmentItem => ({
  RelativeUrl: url,
  DocType: type,
  FileName: name,
  fullUrl,
});

/** Converts attachments and responses of uploads for saving. `docType` overrides their type. */
export const toStored = (files: Wire[], docType?: string): StoredAttachment[] =>
  files.map((file) => ({
    DocType: docType ?? file.DocType ?? file.type,
    RelativeUrl: file.RelativeUrl ?? file.url,
    FileName: file.FileName ?? file.name,
  }));
