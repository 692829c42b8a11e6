/*
 * Turns the description of a record kind and a row into a create or edit form. The description
 * supplies the starting values, checks, optional confirmation and write, which `useForm` takes as
 * callbacks, while `useRecordFields` connects the visible fields to the same form. An existing
 * record may first need late values before it can be saved, and can also offer deletion and
 * further actions. Outcomes go to the caller as a `Report`, which says whether its list must
 * reload.
 */
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { QKButton } from '@/common/controls';
import { isSure, send, Toast } from '@/common/dialog';
import { FormPage, useForm } from '@/common/form';
import { FINISHED, useOnOpen, useSingleFlight } from '@/common/hooks';
import { tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import type { Field, Lists } from './fields';
import { type RecordKind, type Report, wordsOf } from './kind';
import { RecordFields } from './RecordFields';
import { useRecordFields } from './useRecordFields';

interface Props<Row, Values extends object> {
  of: RecordKind<Row, Values>;
  /** {} for a new record. */
  row: Partial<Row>;
  lists: Lists;
  viewCallback: Report;
}

/**
 * Creates or edits a record in an overlay. It only closes through `viewCallback`, and keeps its input until it is saved
 * or discarded.
 */
export function RecordForm<Row, Values extends object>({ of: kind, row, lists, viewCallback }: Props<Row, Values>) {
  const { noun, form: description } = kind;
  const { start, late, check, question, save, remove, removeQuestion, actions = [] } = description;
  const words = wordsOf(kind);
  const groups = description.fields as Field<Wire>[][];
  // A row with an id still counts as new if `isNew` says so: it then gets no late load, no delete
  // button and no actions.
  const exists = !!kind.idOf(row as Row) && !kind.isNew?.(row as Row);
  const removal = exists && remove?.(row as Row);
  const [lateState, setLateState] = useState<'waiting' | 'failed' | 'there'>(exists && late ? 'waiting' : 'there');

  const form = useForm<Wire>({
    start: () => start(row, lists),
    // `fields` is declared further down, so this must not run during the render. Text errors come
    // before the kind's own `check`, and that before an open required choice. While late values
    // are absent, the result is false even if all texts are valid.
    check: (): boolean => {
      const fits = fields.validate() && lateState === 'there';
      const wrong = fits ? check?.(form.current(), row) || fields.missingChoice() : fields.missingText();
      if (wrong) Toast[description.checkLook ?? 'info'](QKI18n.get(wrong), { seconds: 2 });
      return fits && !wrong;
    },
    question: (values) => question?.(values, row),
    save: (values) => save(values, row, lists),
    done: words.saved,
    failed: words.notSaved,
    saved: (_reply, saved) => viewCallback({ is_changed: true, saved }),
    stays: true,
    // The outcome of the save is unknown here: the list reloads, but no saved values are reported.
    unsure: () => viewCallback({ is_changed: true }),
    onClose: () => viewCallback(),
  });
  const fields = useRecordFields(form, { fields: groups.flat(), row, lists, hold: form.hold });

  // Runs on opening and again from the retry button. An object counts as loaded, even an empty
  // one; undefined means failure and keeps saving disabled.
  const loadLate = async () => {
    if (!exists || !late) return;
    setLateState('waiting');
    const more = await late(row as Row);
    setLateState(more ? 'there' : 'failed');
    if (more) form.fill(more);
  };
  useOnOpen(loadLate);

  const [erase] = useSingleFlight(async () => {
    const sure = await isSure({
      title: `是否删除此${noun}?`,
      message: `点击确认删除此${noun}!否则点击取消！`,
      destructive: true,
      ...removeQuestion,
    });
    if (!sure || !removal) return;
    const { ok, unanswered } = await send(removal, { done: words.deleted, failed: words.notDeleted });
    // Without a response, the reloaded list shows whether it was deleted.
    if (!ok && !unanswered) return;
    form.giveUp();
    viewCallback({ is_changed: true });
    return FINISHED;
  });

  // An action may report late, when the form has closed or has unsaved input: then it must not close it.
  const report = useRef<Report>(undefined);
  // Without a dependency list this runs after every render, so the ref follows `form.changed`. The
  // cleanup empties it on unmount, and a late result then has no effect.
  useEffect(() => {
    report.current = form.changed ? undefined : viewCallback;
    return () => {
      report.current = undefined;
    };
  });

  return (
    <FormPage
      form={form}
      title={QKI18n.get(exists ? 'Edit' : 'Create') + QKI18n.get(noun)}
      action={QKI18n.get(form.saving ? 'Posting' : 'Save')}
      disabled={!fields.valid || lateState !== 'there'}
    >
      <RecordFields groups={groups} form={fields.form} />
      {lateState === 'waiting' && <ActivityIndicator color={tone.brand} />}
      {lateState === 'failed' && <QKButton look="outlined" caption="重新加载" onPress={() => void loadLate()} />}
      {exists &&
        actions.map(({ title, onPress }) => (
          <QKButton
            key={title}
            look="outlined"
            caption={QKI18n.get(title)}
            onPress={() => onPress(row as Row, (result) => report.current?.(result))}
          />
        ))}
      {removal && <QKButton look="danger" caption="删除" onPress={() => void erase()} />}
    </FormPage>
  );
}
