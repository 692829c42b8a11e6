/*
 * Converts a school's qualifications between the stored form, with one JSON text per section, and
 * the form's lists of entries. `qualificationOf` reads, `qualificationBody` writes, and both
 * depend on the field names in `sections`.
 */
import { type AttachmentItem, type StoredAttachment, toItems, toStored } from '@/common/media';
import { guid, jsonList } from '@/core/utils/values';

export const sections = [
  { field: 'CertificateHandling', title: '办证情况' },
  { field: 'CampusSituation', title: '校区情况' },
  { field: 'Performance', title: '业绩情况' },
] as const;

type Field = (typeof sections)[number]['field'];

/** Each section is saved as JSON with its title and entries. */
export interface StoredQualification extends Partial<Record<Field, string>> {
  QualificationID?: string;
  CommAttachment?: StoredAttachment[];
}

interface Entry {
  key: string;
  value: string;
}

export type Qualification = Record<Field, Entry[]> & { pictures: AttachmentItem[] };

export const newEntry = (): Entry => ({ key: guid(), value: '' });

/** If the section is missing, invalid or empty, the result is one empty entry. */
function entriesOf(text = ''): Entry[] {
  // The brackets make a missing text a valid empty list: '' becomes '[]', and the default {}
  // leaves `data` undefined.
  const [{ data } = {}] = jsonList<{ data?: Partial<Entry>[] }>(`[${text}]`);
  const entries = Array.isArray(data) ? data.map((one) => ({ key: one?.key || guid(), value: one?.value ?? '' })) : [];
  return entries.length > 0 ? entries : [newEntry()];
}

export const qualificationOf = (stored: StoredQualification = {}): Qualification => ({
  CertificateHandling: entriesOf(stored.CertificateHandling),
  CampusSituation: entriesOf(stored.CampusSituation),
  Performance: entriesOf(stored.Performance),
  pictures: toItems(stored.CommAttachment),
});

/**
 * Contains neither `QualificationID` nor a school's id. The titles are written anew from
 * `sections`, whatever the stored text had.
 */
export const qualificationBody = (values: Qualification) => ({
  ...Object.fromEntries(sections.map(({ field, title }) => [field, JSON.stringify({ title, data: values[field] })])),
  CommAttachment: toStored(values.pictures, 'image'),
});
