/*
 * Makes a screen component of each report and passes on the trend screen, under the names that the
 * routes ask for.
 */
import { type Report, reports } from './reports';
import { SalesTable } from './SalesTable';

export { TrendAnalysis } from './TrendAnalysis';

/**
 * Called once for each report when the module loads. Within a render, it would make a new
 * component type each time, and React would discard the state.
 */
const table = (report: Report) => () => <SalesTable report={report} />;

export const SchoolOrder = table(reports.SchoolOrder);
export const ByProduct = table(reports.ByProduct);
export const ByProvince = table(reports.ByProvince);
export const ByArea = table(reports.ByArea);
export const BySaleCompany = table(reports.BySaleCompany);
export const ByCourse = table(reports.ByCourse);
