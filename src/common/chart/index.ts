export { type ChartOption, ChartView } from './ChartView';
