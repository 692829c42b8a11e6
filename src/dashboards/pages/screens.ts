export { NewDetail, TopicDetail } from './InformationPage';
export { FddContractDetail, FddContractManage, NewSubjectList, PlainPage } from './microAppScreens';
export { CharityPage, OrderDashBoard, OrderDashBoardDetail, XftPage } from './siteScreens';
