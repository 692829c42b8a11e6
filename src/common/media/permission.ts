import { explainPermission } from '@/common/dialog';
import { isPermitted } from '@/core/media';
import { permissions } from '@/platform/permissions';

/** The `type` of `PermissionDialog` for each permission. */
const forms = { camera: 1, microphone: 2, storage: 4, album: 5 };

/**
 * Requests a permission. If it is missing, a dialog explains that and leads to the settings: `if (await
 * askPermission('camera')) ...` is all that a screen needs.
 */
export async function askPermission(kind: keyof typeof forms): Promise<boolean> {
  const granted = await isPermitted(kind);
  if (!granted) explainPermission(forms[kind], permissions.openSettings);
  return granted;
}
