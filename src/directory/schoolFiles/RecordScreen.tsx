import { type ReactElement, useState } from 'react';
import { anytime, Page } from '@/common/controls';
import { type ConfigFieldItem, ConfigForm, fieldValues } from '@/common/form/config';
import { BarButton } from '@/common/header';
import { PagedListView, useFollowedRow, usePagedList } from '@/common/list';
import { useHeader } from '@/common/navigation';
import { callConfirmed } from '@/core/operation';
import type { Wire } from '@/core/types';
import type { RecordOperations } from './operations';
import { listEnd } from './school';

/** How one type of record in a school's file differs from the others. */
export interface FileRecords<Row> {
  operations: RecordOperations;
  /** Sent with every request: the school and the type of record. */
  scope: object;
  idKey: keyof Row & string;
  fields: ConfigFieldItem[];
  /** The values for the form. Default: the row itself. */
  valuesOf?: (row: Row) => object;
  /** Fields that are added to the form's values in the request, or replace them. `row` is absent for a new record. */
  bodyOf?: (values: Wire, row?: Row) => object;
  card: (row: Row, onPress: () => void) => ReactElement;
}

/** The records of one type in a member school's file, to view, add, edit and delete. */
export function RecordScreen<Row extends object>({ of: kind }: { of: FileRecords<Row> }) {
  const { operations, scope, idKey, valuesOf, bodyOf } = kind;
  const list = usePagedList<Row>({
    load: (pageIndex) => callConfirmed(operations.list({ pageIndex, pageSize: 15, ...scope })),
    keyOf: (row) => row[idKey] as string,
  });
  const [opened, setOpened] = useState<{ row?: Row }>();
  const [followed, state] = useFollowedRow(opened?.row ?? ({} as Row), list.followed);
  const row = opened?.row && followed;
  useHeader({ headerRight: () => <BarButton title="新增" icon="icons.add" onPress={() => setOpened({})} /> });

  const save = (items: ConfigFieldItem[]) => {
    const values = fieldValues(items);
    return operations.save({ ...values, ...scope, ...bodyOf?.(values, row), [idKey]: row?.[idKey] });
  };

  return (
    <Page>
      <PagedListView list={list} allLoadedText={listEnd}>
        {(each) =>
          kind.card(
            each,
            anytime(() => setOpened({ row: each })),
          )
        }
      </PagedListView>
      {opened && (
        <ConfigForm
          isView={!!row}
          state={state}
          formTitle={row ? '查看' : '新建'}
          formItems={kind.fields}
          values={row && (valuesOf?.(row) ?? row)}
          fileSchema="DRFiles"
          onSubmit={save}
          onDelete={row && (() => operations.remove(row[idKey] as string))}
          onChanged={list.reload}
          closeForm={() => setOpened(undefined)}
        />
      )}
    </Page>
  );
}
