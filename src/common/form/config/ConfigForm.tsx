import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { QKToast, type ToastFunctions } from '@/common/dialog';
import { BarButton, ScreenBar } from '@/common/header';
import { isIPhoneX, Picture, QKColors, space } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { FormScroll } from '../../controls/Page';
import { ItemEditor } from './ItemEditor';
import { ItemView } from './ItemView';
import { type ConfigFieldItem, checkItems } from './items';
import { type UploadFilesEntry, useConfigForm } from './useConfigForm';

export interface ConfigFormHandle {
  /** Sets the first field of that name. */
  setFieldValue: (change: { field: string; value: Wire }) => void;
  validExForm: () => { isValid: boolean; errorMessage: string };
  /** What "保存" does. */
  onSubmit: () => void;
}

interface Props {
  formItems?: readonly ConfigFieldItem[];
  values?: Wire;
  isView?: boolean;
  /** False: a record that can't be edited. */
  showEdit?: boolean;
  formTitle?: string;
  /** What uploaded files are for, such as "DRFiles". */
  fileSchema?: string;
  /** Sends the record. The form stays until the screen closes it; after a failure `reEnable` lets the user save again. */
  onSubmit?: (items: ConfigFieldItem[], uploadFiles: UploadFilesEntry[], reEnable: () => void) => void;
  closeForm: () => void;
  onDelete?: (showMessage: (text: string) => void) => void;
  canDelete?: boolean;
  /** The user turned from viewing to editing. */
  callback?: () => void;
  onRef?: (form: ConfigFormHandle) => void;
  hideBottomLine?: boolean;
}

/**
 * A whole screen that shows a record, lets it be edited and hands it back, described as a list of fields. It reads
 * `formItems` and `values` when it opens: give it a new `key` for another record.
 */
export function ConfigForm(props: Props) {
  const { isView = false, showEdit = true, fileSchema = '', closeForm, onDelete, canDelete = true } = props;
  const form = useConfigForm(props.formItems, props.values);
  const [viewing, setViewing] = useState(isView);
  const [title, setTitle] = useState(props.formTitle);
  const toast = useRef<ToastFunctions>(null);
  const saving = useRef(false);
  const text = QKI18n.get;

  const save = async () => {
    if (form.isHeld() && !(await form.settled())) return;
    const { isValid, errorMessage } = checkItems(form.items);
    if (!isValid) return toast.current?.info(errorMessage);
    toast.current?.info(text('保存中'));
    if (saving.current) return;
    saving.current = true;
    props.onSubmit?.(form.items, form.uploadFiles, () => {
      saving.current = false;
    });
  };
  const edit = () => {
    setViewing(false);
    setTitle(text('编辑'));
    props.callback?.();
  };

  const newestSave = useRef(save);
  newestSave.current = save;
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once, when the form opens
  useEffect(() => {
    props.onRef?.({
      setFieldValue: ({ field, value }) =>
        form.change((items) => {
          const item = items.find((one) => one.field === field);
          if (item) item.value = value;
        }),
      validExForm: () => checkItems(form.items),
      onSubmit: () => newestSave.current(),
    });
  }, []);

  const shown = form.items.filter(({ hide, isHideInForm }) => !hide && (viewing || !isHideInForm));
  return (
    <View style={styles.page}>
      <ScreenBar
        title={title}
        left={<BarButton title={text(viewing ? '返回' : '取消')} onPress={closeForm} />}
        right={showEdit && <BarButton title={text(viewing ? '编辑' : '保存')} onPress={viewing ? edit : save} />}
      />
      <FormScroll contentContainerStyle={styles.fields}>
        {shown.map((item) => {
          const key = `${item.field} ${item.type}`;
          return viewing ? (
            <ItemView key={key} item={item} />
          ) : (
            <ItemEditor key={key} item={item} form={form} fileSchema={fileSchema} />
          );
        })}
      </FormScroll>
      {!props.hideBottomLine && <View style={styles.line} />}
      {viewing && showEdit && canDelete && onDelete && (
        <Pressable
          role="button"
          aria-label={text('删除')}
          style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
          onPress={() => onDelete((message) => toast.current?.info(message))}
        >
          <Picture name="icons.remove" size={24} />
        </Pressable>
      )}
      <QKToast ref={toast} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.whiteBackground },
  fields: { paddingHorizontal: space.m, paddingBottom: 40 },
  line: { height: 0.7, backgroundColor: QKColors.splitlineColor },
  remove: {
    height: isIPhoneX ? 82 : 50,
    paddingBottom: isIPhoneX ? 30 : 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: QKColors.whiteBackground,
  },
  pressed: { opacity: 0.5 },
});
