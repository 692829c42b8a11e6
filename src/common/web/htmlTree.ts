import { parseDocument } from 'htmlparser2';

export type ChildNode = ReturnType<typeof parseDocument>['children'][number];
export type Element = Extract<ChildNode, { attribs: object }>;

/** What stands in a line of text. */
const IN_LINE = new Set(
  `a address b big br code del em font i ins label mark s small span strike strong sub sup time u`.split(' '),
);

export const isElement = (node: ChildNode): node is Element => node.type === 'tag';

/** The words of a text as they are drawn: line breaks of the source are none on the page. "": there is nothing. */
export function wordsOf(node: ChildNode): string {
  if (node.type !== 'text' || !/[^ \t\r\n\f]/.test(node.data)) return '';
  return node.data
    .replace(/^\s*[\r\n]\s*|\s*[\r\n]\s*$/g, '')
    .replace(/\s*[\r\n]\s*/g, ' ')
    .replace(/\u00a0/g, ' ');
}

/** Scripts, styles and comments are parsed and dropped: they are never drawn and never run. */
const isDrawn = (node: ChildNode) => isElement(node) || wordsOf(node) !== '';

/** An inline element that holds a picture or a block is drawn as a block: a line of text can't hold it. */
const isInLine = (node: ChildNode): boolean =>
  !isElement(node) || (IN_LINE.has(node.name) && node.children.every(isInLine));

/** The nodes in order; neighbours that form one paragraph are together in a list. */
export function paragraphs(nodes: ChildNode[]): (Element | ChildNode[])[] {
  const result: (Element | ChildNode[])[] = [];
  for (const node of nodes.filter(isDrawn)) {
    const last = result.at(-1);
    if (!isInLine(node)) result.push(node as Element);
    else if (Array.isArray(last)) last.push(node);
    else result.push([node]);
  }
  return result;
}

export const parseHtml = (html: string): ChildNode[] => parseDocument(html).children;
