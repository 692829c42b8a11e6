import type { ImageSourcePropType } from 'react-native';
import { pictures } from './pictures';

const { LOGO, sex, icons, workbench, file, ts, order } = pictures;

/** The pictures that screens name by group and key. Each gives its address, never the drawing itself. */
export const AssetRegistry = { LOGO, sex, icons, workbench, file, ts, order };

type Groups = typeof pictures;
export type PictureName = { [Group in keyof Groups]: `${Group}.${Extract<keyof Groups[Group], string>}` }[keyof Groups];

/** `pictureOf('workbench.Notice')`: for a component that wants a source of its own. */
export function pictureOf(name: PictureName): ImageSourcePropType {
  const [group, key] = name.split('.') as [keyof Groups, string];
  const found = (pictures[group] as Record<string, (() => ImageSourcePropType) | undefined>)[key];
  // Menus name pictures that the server made up: those stay empty.
  return found?.() as ImageSourcePropType;
}
