/**
 * A record as a server sends it. Servers leave keys out, send numbers as texts and the other way round: read such
 * records with defaults, and give a record a type of its own as soon as more than one file reads it.
 */
// biome-ignore lint/suspicious/noExplicitAny: the one place where unchecked server data gets its type
export type Wire = any;

/** The payload of a reply that brings a list, whole or by pages. */
export interface ListData<Row> {
  data_list?: Row[];
  /** How many rows there are on all pages. */
  data_list_total?: number;
}
