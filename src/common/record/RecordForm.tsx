import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { confirm, Overlay, Toast, toastShort, toastSuccess } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import { tone } from '@/common/theme';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { FullPage, OutlinedButton } from './FullPage';
import type { Field, Lists, RecordKind, Report } from './kind';
import { useRecordForm } from './useRecordForm';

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
  const { start, late, check, question, save, removeWording, actions = [], fallback } = description;
  const { savedText = '保存成功', removedText = '删除成功' } = description;
  const groups = description.fields as Field<Wire>[][];
  const [first] = useState(() => start(row, lists));
  const exists = !!kind.idOf(row as Row) && !kind.isNew?.(row as Row);
  const remove = description.canRemove?.(row as Row) === false ? undefined : description.remove;
  const { form, valid, judge, missing, settled, changed, lateState, loadLate } = useRecordForm({
    start: first,
    late: exists && late ? () => late(row as Row) : undefined,
    fields: groups.flat(),
    row,
    lists,
  });
  const values: Values = form.values;

  /** Sends it and tells how it went; the form stays open unless it went well. */
  const send = async (operation: ReturnType<typeof save>, done: string, otherwise = 'loginFailed', saved?: Values) => {
    Toast.loading(QKI18n.get('Posting'));
    const { ok, message } = await call(operation, QKI18n.get(otherwise));
    if (!ok) return toastShort(message);
    if (done) toastSuccess(QKI18n.get(done));
    else Toast.hide();
    viewCallback({ is_changed: true, saved });
  };

  const [submit, busy] = useSingleFlight(async () => {
    const fits = judge();
    const wrong = fits ? check?.(values, row) : missing();
    if (wrong) return Toast[description.checkLook ?? 'info'](QKI18n.get(wrong), 2, null, false);
    if (!fits) return;
    const asked = question?.(values, row);
    if (asked && !(await confirm(asked))) return;
    const complete = await settled();
    if (complete) await send(save(complete, row, lists), savedText, fallback, complete);
  });

  const [erase] = useSingleFlight(async () => {
    const friendly = removeWording === 'friendly';
    const sure = await confirm({
      title: friendly ? '友情提示' : `是否删除此${noun}?`,
      message: friendly ? `你确定要删除此${noun}吗？点击确定按钮删除此${noun}` : `点击确认删除此${noun}!否则点击取消！`,
      buttons: [QKI18n.get('Cancel'), QKI18n.get('确认')],
      destructive: true,
      ...(typeof removeWording === 'function' && removeWording()),
    });
    if (sure && remove) await send(remove(row as Row), removedText, description.removeFallback ?? fallback);
  });

  const [cancel] = useSingleFlight(async () => {
    const given =
      !changed || (await confirm({ title: '放弃填写的内容？', buttons: ['继续填写', '放弃'], destructive: true }));
    if (given) viewCallback();
  });
  leave.current = cancel;

  // What a further action did may be told long after it was asked for.
  const report = useRef<Report>(undefined);
  useEffect(() => {
    report.current = changed ? undefined : viewCallback;
    return () => {
      report.current = undefined;
    };
  });

  return (
    <FullPage
      title={QKI18n.get(exists ? 'Edit' : 'Create') + QKI18n.get(noun)}
      left={<BarButton title={QKI18n.get('Cancel')} onPress={() => void cancel()} />}
      right={
        <BarButton
          title={QKI18n.get(busy ? 'Posting' : 'Save')}
          disabled={!valid || busy}
          onPress={() => void submit()}
        />
      }
      groups={groups}
      form={form}
    >
      {lateState === 'waiting' && <ActivityIndicator color={tone.brand} />}
      {lateState === 'failed' && <OutlinedButton title="重新加载" onPress={() => void loadLate()} />}
      {exists &&
        actions.map(({ title, onPress }) => (
          <OutlinedButton
            key={title}
            title={title}
            onPress={() => onPress(row as Row, (result) => report.current?.(result))}
          />
        ))}
      {exists && remove && <OutlinedButton title="删除" color={tone.danger} onPress={() => void erase()} />}
    </FullPage>
  );
}
