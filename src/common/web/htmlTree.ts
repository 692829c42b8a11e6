import { parseDocument } from 'htmlparser2';

export type ChildNode = ReturnType<typeof parseDocument>['children'][number];
export type Element = Extract<ChildNode, { attribs: object }>;

/** Inline elements. */
const IN_LINE = new Set(
  `a address b big br code del em font i ins label mark s small span strike strong sub sup time u`.split(' '),
);

export const isElement = (node: ChildNode): node is Element => node.type === 'tag';

/** The text of a node, with collapsed line breaks. "" if there is none. */
export function wordsOf(node: ChildNode): string {
  if (node.type !== 'text' || !/[^ \t\r\n\f]/.test(node.data)) return '';
  return node.data
    .replace(/^\s*[\r\n]\s*|\s*[\r\n]\s*$/g, '')
    .replace(/\s*[\r\n]\s*/g, ' ')
    .replace(/\u00a0/g, ' ');
}

/** Scripts, styles and comments are parsed but dropped: they are neither shown nor run. */
const isDrawn = (node: ChildNode) => isElement(node) || wordsOf(node) !== '';

/** An inline element that contains a picture or block is rendered as a block, since a `Text` can't contain it. */
const isInLine = (node: ChildNode): boolean =>
  !isElement(node) || (IN_LINE.has(node.name) && node.children.every(isInLine));

/** The nodes in order. Adjacent ones that form a paragraph are grouped in an array. */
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
