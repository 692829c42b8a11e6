import { call, operation } from '@/core/operation';
import { send } from './dialog';
import { FormField, useForm } from './form';
import { useLoaded } from './hooks';
import { usePagedList } from './list';
import { PhotoField } from './media';
import { type AppRoutes, routes, type ScreenProps, screensOf } from './navigation/types';

/*
 * Mistakes that must not compile. Nothing runs this file: `npm run types` fails where a line below
 * `@ts-expect-error` has no error.
 */

const of = screensOf(async () => ({
  Video: ({ params }: ScreenProps<'QKFullVideo'>) => params.url,
  Titled: ({ params }: { params: { title: string } }) => params.title,
}));

routes<Pick<AppRoutes, 'QKFullVideo'>>({ QKFullVideo: { header: 'none', screen: of('Video') } });
// @ts-expect-error: the route has no `title` to give to its screen
routes<Pick<AppRoutes, 'QKFullVideo'>>({ QKFullVideo: { header: 'none', screen: of('Titled') } });

const noticeList = operation<[page: number], { data_list?: { NoticeID: string }[] }>({ path: 'notices' });

export function useNotices() {
  const notices = usePagedList({ load: noticeList, keyOf: (notice) => notice.NoticeID });
  // @ts-expect-error: a notice has no such key
  notices.rows[0].nope.nope;
  // @ts-expect-error: the operation gives notices
  usePagedList<{ Nonsense: number }>({ load: noticeList, readOnly: true });
  // @ts-expect-error: so does its outcome
  usePagedList<{ Nonsense: number }>({ load: (page) => call(noticeList(page)), readOnly: true });
  // @ts-expect-error: without a key a form could start from an outdated row
  usePagedList({ load: noticeList });

  const { reply } = useLoaded((page: number) => call(noticeList(page)), 1);
  // @ts-expect-error: a notice has no such key
  reply?.rows[0].nope.nope;
  // @ts-expect-error: neither has the reply
  reply?.data?.no.such.field;

  return [notices.rows[0]?.NoticeID, reply?.rows[0]?.NoticeID] satisfies (string | undefined)[];
}

export function useSaves() {
  // @ts-expect-error: it doesn't say that it writes, so a 404 would count as saved
  send(noticeList(1));
  // @ts-expect-error: neither does the operation of this form
  useForm({ start: {}, save: () => noticeList(1), unsure: undefined });
}

export const fields = [
  // @ts-expect-error: a misspelt type
  <FormField key="type" type="selctPicker" />,
  // @ts-expect-error: a date is confirmed
  <FormField key="date" type="datePicker" onOk={() => {}} />,
  // @ts-expect-error: only texts have a maximum length
  <FormField key="length" type="selectPicker" maxLength={20} />,
  // @ts-expect-error: without a type it is a text input
  <FormField key="text" minDate={new Date()} />,
  // @ts-expect-error: a wheel takes its number as text
  <FormField key="number" type="selectPicker" value={1} />,
  // @ts-expect-error: several people are a list
  <FormField key="people" type="pickerView" mode="MULTI" value="u1" />,
  // @ts-expect-error: so are those that come back
  <FormField key="chosen" type="pickerView" mode="MULTI" onChange={({ label }) => label} />,
  // @ts-expect-error: uploads add objects, not URLs
  <PhotoField key="photos" photos={['/a.png']} onChange={() => {}} target={{}} />,
];
