import type { ReactNode } from 'react';
import { Page, QKButton } from '@/common/controls';
import { type Form, useForm } from '@/common/form';
import type { FormOptions } from '@/common/form/useForm';
import { ScreenBar } from '@/common/header';

/** The form of an issue or a return. It closes before it calls `callback`, which may close the previous screen too. */
export function useDocumentForm<Values extends object>(
  callback: () => void,
  options: Pick<FormOptions<Values>, 'start' | 'missing' | 'save'>,
) {
  const form: Form<Values> = useForm<Values>({
    ...options,
    done: '保存成功',
    stays: true,
    saved: () => {
      form.close();
      callback();
    },
    unsure: callback,
  });
  return form;
}

interface Props {
  title: string;
  form: { submit: () => void; saving: boolean; cancel: () => void };
  children: ReactNode;
}

/** The page with the form of an issue or a return. */
export const DocumentPage = ({ title, form, children }: Props) => (
  <Page
    scroll
    bar={<ScreenBar title={title} onBack={form.cancel} />}
    foot={
      <>
        <QKButton look="outlined" caption="取消" onPress={form.cancel} />
        <QKButton caption="确定" loading={form.saving} onPress={form.submit} />
      </>
    }
  >
    {children}
  </Page>
);
