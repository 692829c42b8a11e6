export { ask } from './ask';
export { BehindLayers } from './BehindLayers';
export { DialogHost } from './DialogHost';
export { isCovered, isOneAway, topLayer } from './layers';
export { Overlay, showOverlay } from './Overlay';
export { explainPermission, PermissionDialog } from './PermissionDialog';
export { QKLoading } from './QKLoading';
export { QKToast } from './QKToast';
export {
  actionSheet,
  alert,
  type Confirmation,
  confirm,
} from './questions';
export { SecondTapGuard } from './SecondTapGuard';
export { failureOf, holdScreen, isSending, isSure, type Sendable, send, type Words } from './send';
export { hideToast, Toast, type ToastFunctions, toast, toastAfterwards, toastShort, toastSuccess } from './Toast';
