import { dictionaries, districts } from '../data/dictionaries';
import { bare, idsOf, type Operations } from '../kit';

export const operations: Operations = {
  'Dictionary/ClientLoadDictionarys': ({ groupNames }) =>
    Object.fromEntries(idsOf(groupNames).map((name) => [name, dictionaries[name] ?? []])),
  // The real server sends the tree alone, without an envelope.
  'Dictionary/ClientLoadDistrictDictionarys': ({ country }) => bare(districts[country] ?? []),
};
