export { BarButton, ScreenBar } from './ScreenBar';
