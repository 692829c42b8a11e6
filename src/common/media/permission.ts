import { explainPermission } from '@/common/dialog';
import { isPermitted } from '@/core/media';
import { permissions } from '@/platform/permissions';

/** The forms of the dialog that explains each. */
const forms = { camera: 1, microphone: 2, storage: 4, album: 5 };

/**
 * Whether the app may use it; the system asks the user the first time. After a refusal a dialog says what is missing
 * and leads to the settings: `if (await askPermission('camera')) ...` is all that a screen needs.
 */
export async function askPermission(kind: keyof typeof forms): Promise<boolean> {
  const granted = await isPermitted(kind);
  if (!granted) explainPermission(forms[kind], permissions.openSettings);
  return granted;
}
