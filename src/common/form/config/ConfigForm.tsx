import { useEffect, useEffectEvent, useState } from 'react';
import { QKButton } from '@/common/controls';
import { type Confirmation, SecondTapGuard, type Sendable, topLayer } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { useSave } from '@/common/hooks';
import type { Wire } from '@/core/types';
import { onBackground } from '@/platform/appState';
import { FieldGroup } from '../FieldGroup';
import { FormPage } from '../FormPage';
import { useForm } from '../useForm';
import { ItemEditor } from './ItemEditor';
import { ItemView } from './ItemView';
import { type ConfigFieldItem, fieldValues, missingItem, openItems, whatIsMissing } from './items';

interface Props {
  formItems?: readonly ConfigFieldItem[];
  values?: Wire;
  isView?: boolean;
  /** False: a record that can be neither edited nor deleted. */
  showEdit?: boolean;
  formTitle?: string;
  /** What uploaded files are for, such as "DRFiles". */
  fileSchema?: string;
  /** Gives the operation that saves the record: `fieldValues(items)` is most of its body. */
  onSubmit: (items: ConfigFieldItem[]) => Sendable | undefined;
  /** Gives the operation that deletes it; absent, there is no such button. */
  onDelete?: () => Sendable;
  deleteQuestion?: Confirmation;
  /** While it is edited, "保存" runs by itself when the app leaves the foreground: a call that comes in loses nothing. */
  savesInBackground?: boolean;
  /** The record was saved or deleted, or may have been: the opener loads anew. After a success the form closes. */
  onChanged: () => void;
  /** For a form that lies over its screen: takes it away. Without it the form is a screen, and closes that. */
  closeForm?: () => void;
  /** The user turned from viewing to editing; what is changed in the items shows at once. */
  onEdit?: (items: ConfigFieldItem[]) => void;
}

/**
 * A whole page that shows a record, lets it be edited and deleted, described as a list of fields. It reads `formItems`
 * and `values` when it opens: give it a new `key` for another record.
 */
export function ConfigForm(props: Props) {
  const { isView = false, showEdit = true, fileSchema = '', onSubmit, onDelete, onChanged, closeForm } = props;
  // The items are written into, by the fields and by the screen's own callbacks.
  const [items] = useState(() => openItems(props.formItems, props.values));
  const [viewing, setViewing] = useState(isView);
  const held = () => ({ fields: fieldValues(items) });
  const form = useForm({
    start: held,
    missing: () => {
      const item = missingItem(items);
      return item && ['fields', whatIsMissing(item)];
    },
    save: () => onSubmit(items),
    done: '保存成功',
    saved: () => onChanged(),
    unsure: onChanged,
    onClose: closeForm,
  });
  const removal = useSave({
    question: () => props.deleteQuestion,
    save: () => onDelete?.(),
    done: '删除成功',
    saved: () => {
      onChanged();
      form.close();
    },
    unsure: onChanged,
  });
  const leftForeground = useEffectEvent(() => props.savesInBackground && !viewing && form.submit());
  useEffect(() => {
    // The form itself, if it lies over its screen. A picker or a question above it would outlive a form that closes.
    const own = topLayer();
    return onBackground(() => topLayer() === own && leftForeground());
  }, []);
  const edit = () => {
    props.onEdit?.(items);
    form.fill(held());
    setViewing(false);
  };

  const missing = missingItem(items);
  const shown = items.filter(({ hide, isHideInForm }) => !hide && (viewing || !isHideInForm));
  return (
    <FormPage
      form={form}
      title={isView && !viewing ? '编辑' : props.formTitle}
      action={false}
      left={<BarButton title={viewing ? '返回' : '取消'} onPress={form.cancel} />}
      right={
        showEdit && (
          <>
            <BarButton
              title={viewing ? '编辑' : '保存'}
              disabled={form.saving}
              onPress={viewing ? edit : form.submit}
            />
            {isView && !viewing && <SecondTapGuard />}
          </>
        )
      }
      foot={viewing && showEdit && onDelete && <QKButton look="danger" caption="删除" onPress={removal.submit} />}
    >
      <FieldGroup>
        {shown.map((item) => {
          const key = `${item.field} ${item.type}`;
          if (viewing) return <ItemView key={key} item={item} />;
          return (
            <ItemEditor
              key={key}
              item={item}
              items={items}
              error={item === missing ? form.errorOf('fields') : undefined}
              fileSchema={fileSchema}
              hold={form.hold}
              onChange={() => form.set(held())}
            />
          );
        })}
      </FieldGroup>
    </FormPage>
  );
}
