import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { isSure, Overlay, send, Toast } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { FINISHED, mayDiscard, useSave, useSingleFlight, useUnsaved } from '@/common/hooks';
import { tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { FullPage, OutlinedButton } from './FullPage';
import type { Field, Lists } from './fields';
import { type RecordKind, type Report, wordsOf } from './kind';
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
      <RecordFormPage {...props} leave={leave} />
    </Overlay>
  );
}

type PageProps<Row, Values extends object> = Props<Row, Values> & { leave: { current?: () => void } };

function RecordFormPage<Row, Values extends object>({
  of: kind,
  row,
  lists,
  viewCallback,
  leave,
}: PageProps<Row, Values>) {
  const { noun, form: description } = kind;
  const { start, late, check, question, save, remove, removeQuestion, actions = [] } = description;
  const words = wordsOf(kind);
  const groups = description.fields as Field<Wire>[][];
  const [first] = useState(() => start(row, lists));
  const exists = !!kind.idOf(row as Row) && !kind.isNew?.(row as Row);
  const removal = exists && remove?.(row as Row);
  const {
    submit,
    saving: busy,
    hold,
  } = useSave({
    check: () => {
      const fits = judge();
      const wrong = fits ? check?.(current(), row) : missing();
      if (wrong) Toast[description.checkLook ?? 'info'](QKI18n.get(wrong), { seconds: 2 });
      return fits && !wrong;
    },
    question: () => question?.(current(), row),
    save: () => save(current(), row, lists),
    done: words.saved,
    failed: words.notSaved,
    saved: () => viewCallback({ is_changed: true, saved: current() }),
    unsure: () => viewCallback({ is_changed: true }),
  });
  const { form, valid, judge, missing, current, changed, lateState, loadLate } = useRecordForm({
    start: first,
    late: exists && late ? () => late(row as Row) : undefined,
    fields: groups.flat(),
    row,
    lists,
    hold,
  });
  useUnsaved(changed && !busy);

  const [erase] = useSingleFlight(async () => {
    const sure = await isSure({
      title: `是否删除此${noun}?`,
      message: `点击确认删除此${noun}!否则点击取消！`,
      destructive: true,
      ...removeQuestion,
    });
    if (!sure || !removal) return;
    const { ok, unanswered } = await send(removal, { done: words.deleted, failed: words.notDeleted });
    // Without an answer the list tells whether it is gone.
    if (!ok && !unanswered) return;
    viewCallback({ is_changed: true });
    return FINISHED;
  });

  const [cancel] = useSingleFlight(async () => {
    // The question would outlive a form that is being saved.
    if (!changed || (!busy && (await mayDiscard()))) viewCallback();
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
      right={<BarButton title={QKI18n.get(busy ? 'Posting' : 'Save')} disabled={!valid || busy} onPress={submit} />}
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
      {removal && <OutlinedButton title="删除" danger onPress={() => void erase()} />}
    </FullPage>
  );
}
