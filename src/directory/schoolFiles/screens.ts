export { Certification } from './Certification';
export { FamilyInformation } from './FamilyInformation';
export { Awards, IllegalRecords, ImportInformation, TakeOffice } from './informationRecords';
export { CommunicationRecords, Contacts } from './peopleRecords';
export { Relation } from './Relation';
export { SchoolInformation } from './SchoolInformation';
export { SchoolInformationDetail } from './SchoolInformationDetail';
