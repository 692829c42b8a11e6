import { Directory, Paths } from 'expo-file-system';

/** Deletes a folder of the app's documents with everything in it. */
export async function deleteFolder(name: string): Promise<void> {
  const folder = new Directory(Paths.document, name);
  if (folder.exists) folder.delete();
}
