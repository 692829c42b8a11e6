import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { type LoadState, QKButton, StaleGuard } from '@/common/controls';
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
  /** Whether the viewed record is up to date, see `useFollowedRow`: editing and deleting wait for the present `values`. */
  state?: LoadState;
  /** False: the record can be neither edited nor deleted. */
  showEdit?: boolean;
  formTitle?: string;
  /** The `functionType` of uploaded files, such as "DRFiles". */
  fileSchema?: string;
  /** Returns the operation that saves the record. `fieldValues(items)` is most of its body. */
  onSubmit: (items: ConfigFieldItem[]) => Sendable | undefined;
  /** Returns the operation that deletes the record. Absent: no such button. */
  onDelete?: () => Sendable;
  deleteQuestion?: Confirmation;
  /**
   * Saves an edited record when the app goes to the background, so that an incoming call loses nothing. `onSubmit` must
   * use a `recordSaver` then: after a lost response, the next save would otherwise ask a user who has left.
   */
  savesInBackground?: boolean;
  /**
   * Called when the record was, or may have been, saved or deleted: the previous screen should reload. The form closes
   * after a success.
   */
  onChanged: () => void;
  /** For a form that is an overlay: removes it. Without it, the form is a screen and closes that. */
  closeForm?: () => void;
  /** Called when the user switches from viewing to editing. Changes to the items show at once. */
  onEdit?: (items: ConfigFieldItem[]) => void;
}

const upToDate: LoadState = { outdated: false, loading: false, retry: () => {} };

/**
 * A page that shows a record and lets the user edit and delete it, described as a list of fields. Once it is edited, later
 * `formItems` and `values` are ignored: pass a new `key` for another record.
 */
export function ConfigForm(props: Props) {
  const { isView = false, showEdit = true, fileSchema = '', onSubmit, onDelete, onChanged, closeForm } = props;
  const { state = upToDate } = props;
  const itemsNow = () => openItems(props.formItems, props.values);
  // Mutable: the fields and the callbacks of the screen change these items.
  const [edited, setEdited] = useState(itemsNow);
  const [viewing, setViewing] = useState(isView);
  const items = viewing ? itemsNow() : edited;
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
    isDeletion: true,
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
    // The form itself if it is an overlay, else undefined. Nothing is saved under an open picker or dialog, which would
    // stay when the form closes.
    const own = topLayer();
    return onBackground(() => topLayer() === own && leftForeground());
  }, []);
  const edit = () => {
    props.onEdit?.(items);
    setEdited(items);
    form.fill(held());
    setViewing(false);
  };
  const guarded = (buttons: ReactNode) => <StaleGuard of={viewing ? state : upToDate}>{buttons}</StaleGuard>;

  const missing = missingItem(items);
  const shown = items.filter(({ hide, isHideInForm }) => !hide && (viewing || !isHideInForm));
  return (
    <FormPage
      form={form}
      title={isView && !viewing ? '编辑' : props.formTitle}
      action={false}
      left={<BarButton title={viewing ? '返回' : '取消'} onPress={form.cancel} />}
      right={
        showEdit &&
        guarded(
          <>
            <BarButton
              title={viewing ? '编辑' : '保存'}
              disabled={form.saving}
              onPress={viewing ? edit : form.submit}
            />
            {isView && !viewing && <SecondTapGuard />}
          </>,
        )
      }
      foot={
        viewing && showEdit && onDelete && guarded(<QKButton look="danger" caption="删除" onPress={removal.submit} />)
      }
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
