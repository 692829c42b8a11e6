import { FieldGroup, FormField, FormPage, useForm } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { PeopleField } from '@/common/people';
import { RichTextField } from '@/common/web/editor';
import { labelOfCode } from '@/core/utils/codes';
import { isBlankHtml, withoutFillers } from '@/core/utils/html';
import { categories, type Memo } from './memo';
import { saveMemo } from './operations';

interface Props {
  /** Absent for a new memo. */
  memo?: Memo;
  /** Called after a save, or when the response to one was lost. */
  onChanged?: () => void;
  /** Set when the form covers a screen instead of being one. */
  onClose?: () => void;
}

export function MemoForm({ memo, onChanged, onClose }: Props) {
  const form = useForm({
    start: () => ({
      type: memo?.MemoType,
      content: memo?.MemoContent ?? '',
      people: (memo?.ShareUsers ?? []).map(({ id, realName }) => ({ value: id, label: realName })),
    }),
    missing: ({ type, content }) => {
      if (!type) return ['type', '请选择类别'];
      if (isBlankHtml(content)) return ['content', '请输入内容'];
    },
    save: ({ type, content, people }) =>
      saveMemo({
        MemoType: type,
        MemoContent: withoutFillers(content),
        ShareUsers: people.map(({ value }) => value).join(),
        UserMemoID: memo?.UserMemoID,
      }),
    waiting: '保存中，请稍后',
    done: '保存成功',
    saved: () => onChanged?.(),
    unsure: onChanged,
    onClose,
  });
  const { values, set } = form;
  return (
    <FormPage form={form} title={memo ? '编辑便签' : '新增便签'} cancels>
      <FieldGroup>
        <FormField
          type="selectPicker"
          isNeed
          textTitle="类别"
          placeholderText="请选择类别"
          data={categories}
          value={values.type ? [values.type] : []}
          extra={labelOfCode(categories, values.type) ?? memo?.MemoTypeName}
          error={form.errorOf('type')}
          onOk={([type]) => set({ type })}
        />
        <PeopleField
          title="共享人"
          pickerTitle="添加共享人"
          people={values.people}
          onChange={(people) => set({ people })}
        />
      </FieldGroup>
      <FieldGroup>
        <RichTextField
          title="便签内容"
          required
          placeholder="请输入内容"
          message={form.errorOf('content')}
          startHtml={values.content}
          onChange={(content) => set({ content })}
        />
      </FieldGroup>
    </FormPage>
  );
}

export const NewMemo = ({ params }: ScreenProps<'edit_memo'>) => <MemoForm onChanged={params?.reload} />;
