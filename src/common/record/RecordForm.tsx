import { useRef } from 'react';
import { confirm, Overlay, Toast, toastShort, toastSuccess } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import { tone } from '@/common/theme';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { FullPage, OutlinedButton } from './FullPage';
import type { Field, Lists, RecordKind, Report } from './kind';
import { useForm } from './useForm';

interface Props<Row, Values extends object> {
  of: RecordKind<Row, Values>;
  /** {} for a new record. */
  row: Partial<Row>;
  lists: Lists;
  viewCallback: Report;
}

/**
 * Creates or edits a record in a page over the screen. It closes itself only through `viewCallback`, and what was typed
 * stays until it is saved or given up.
 */
export function RecordForm<Row, Values extends object>(props: Props<Row, Values>) {
  const leave = useRef<() => void>(undefined);
  return (
    <Overlay from="full" label={props.of.noun} onClose={() => leave.current?.()}>
      <FormPage {...props} leave={leave} />
    </Overlay>
  );
}

type PageProps<Row, Values extends object> = Props<Row, Values> & { leave: { current?: () => void } };

function FormPage<Row, Values extends object>({ of: kind, row, lists, viewCallback, leave }: PageProps<Row, Values>) {
  const { noun, form: description } = kind;
  const { start, check, question, save, remove, actions = [], fallback } = description;
  const groups = description.fields as Field<Wire>[][];
  const { form, valid, changed } = useForm({ start: () => start(row, lists), fields: groups.flat(), row, lists });
  const values: Values = form.values;
  const exists = !!kind.idOf(row as Row);

  /** Sends it and tells how it went; the form stays open unless it went well. */
  const send = async (operation: ReturnType<typeof save>, done: string, otherwise = QKI18n.get('loginFailed')) => {
    Toast.loading(QKI18n.get('Posting'));
    const { ok, message } = await call(operation, otherwise);
    if (!ok) return toastShort(message);
    toastSuccess(QKI18n.get(done));
    viewCallback({ is_changed: true });
  };

  const [submit, busy] = useSingleFlight(async () => {
    const missing = check?.(values, row);
    if (missing) return Toast[description.checkLook ?? 'info'](QKI18n.get(missing), 2, null, false);
    const asked = question?.(values, row);
    if (asked && !(await confirm(asked))) return;
    await send(save(values, row, lists), '保存成功', fallback);
  });

  const [erase] = useSingleFlight(async () => {
    const friendly = description.removeWording === 'friendly';
    const sure = await confirm({
      title: friendly ? '友情提示' : `是否删除此${noun}?`,
      message: friendly ? `你确定要删除此${noun}吗？点击确定按钮删除此${noun}` : `点击确认删除此${noun}!否则点击取消！`,
      buttons: [QKI18n.get('Cancel'), QKI18n.get('确认')],
      destructive: true,
    });
    if (sure && remove) await send(remove(row as Row), '删除成功', description.removeFallback ?? fallback);
  });

  const [cancel] = useSingleFlight(async () => {
    const given =
      !changed || (await confirm({ title: '放弃填写的内容？', buttons: ['继续填写', '放弃'], destructive: true }));
    if (given) viewCallback();
  });
  leave.current = cancel;

  return (
    <FullPage
      title={QKI18n.get(exists ? 'Edit' : 'Create') + QKI18n.get(noun)}
      left={<BarButton title={QKI18n.get('Cancel')} onPress={() => void cancel()} />}
      right={<BarButton title={QKI18n.get('Save')} disabled={!valid || busy} onPress={() => void submit()} />}
      groups={groups}
      form={form}
    >
      {exists &&
        actions.map(({ title, onPress }) => (
          <OutlinedButton key={title} title={title} onPress={() => onPress(row as Row, viewCallback)} />
        ))}
      {exists && remove && <OutlinedButton title="删除" color={tone.danger} onPress={() => void erase()} />}
    </FullPage>
  );
}
