export interface ChartFrameProps {
  /** The chart page. */
  html: string;
  /** The option object as JSON; absent until the page has said "ready". */
  option?: string;
  label: string;
  onMessage: (word: unknown) => void;
}
