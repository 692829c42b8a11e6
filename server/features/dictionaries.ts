import { dictionaries, districts } from '../data/dictionaries';
import { bare, idsOf, type Operations } from '../kit';

export const operations: Operations = {
  'Dictionary/ClientLoadDictionarys': ({ groupNames }) =>
    Object.fromEntries(idsOf(groupNames).map((name) => [name, dictionaries[name] ?? []])),
  // The real server returns the tree without an envelope.
  'Dictionary/ClientLoadDistrictDictionarys': ({ country }) => bare(districts[country] ?? []),
};
