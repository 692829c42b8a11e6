/** @jest-environment node */
import { accounts } from '../accounts';
import { loadFeatures } from '../app';
import { NO_ID } from '../kit';
import { tables } from '../kit/table';
import { users } from './people';

// The checks walk through `tables`, so the features have to be loaded before it is read.
beforeAll(loadFeatures);

test('every reference of the demo data resolves, and every id is there once', () => {
  // The inner flatMap also unpacks fields that hold a list of ids, such as `collectedBy`. Empty
  // ids and NO_ID count as no reference.
  const broken = tables.flatMap(({ rows, references }) =>
    references.flatMap(([field, to]) =>
      rows
        .flatMap((row) => row[field])
        .filter((id) => id && id !== NO_ID && !to.get(id))
        .map((id) => `${field} ${id}`),
    ),
  );
  expect(broken).toEqual([]);
  // A failure lists the key field of each table with a repeated id.
  expect(
    tables.filter(({ rows, key }) => new Set(rows.map((row) => row[key])).size < rows.length).map(({ key }) => key),
  ).toEqual([]);
  // Each login account needs a user with the same loginname.
  const unknown = accounts.filter(({ account }) => !users.rows.some((user) => user.loginname === account));
  expect(unknown).toEqual([]);
});
