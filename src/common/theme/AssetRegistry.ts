import type { ImageSourcePropType } from 'react-native';
import { pictures } from './pictures';

const { LOGO, sex, icons, workbench, file, ts, order } = pictures;

/** The app's pictures by group and key. Each value is an image source, not an element. */
export const AssetRegistry = { LOGO, sex, icons, workbench, file, ts, order };

type Groups = typeof pictures;
export type PictureName = { [Group in keyof Groups]: `${Group}.${Extract<keyof Groups[Group], string>}` }[keyof Groups];

/** `pictureOf('workbench.Notice')`: for components that take an image source. */
export function pictureOf(name: PictureName): ImageSourcePropType {
  const [group, key] = name.split('.') as [keyof Groups, string];
  const found = (pictures[group] as Record<string, (() => ImageSourcePropType) | undefined>)[key];
  // Menus from the server may name unknown pictures: those stay empty.
  return found?.() as ImageSourcePropType;
}
