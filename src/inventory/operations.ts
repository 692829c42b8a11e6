import { getJXCUserId } from '@/core/config';
import { inventory } from './client';

/** Goes back as the server gave it. */
export type Id = string | number;
export type Query = Record<string, unknown>;

const pagesOf = (path: string) => (query: Query, pageNum: number) =>
  inventory.get(path, { pageNum, pageSize: 15, ...query });

// Stock

export interface Item {
  productId: Id;
  productCode: string;
  /** 0 from headquarters, 1 the member school's own. */
  productSource: number;
  productName?: string;
  unit?: string;
  spec?: string;
}

/** An item in one warehouse. */
export interface StockRow extends Item {
  id: Id;
  whName?: string;
  stockNum?: number;
  imagePath?: string;
}

export const stockPage = pagesOf('/inventory/product_stock/list');
export const ownItemPage = pagesOf('/inventory/product/get_league_product_sku_page_list');

// Other outbound documents

export interface WarehouseOrderLine extends Item {
  productNum?: number;
}

export interface WarehouseOrder {
  id: Id;
  targetId?: Id;
  /** The document's number. */
  orderId?: string;
  warehouseDateStr?: string;
  whId?: Id;
  whName?: string;
  orderType?: string | number;
  orderTypeLabel?: string;
  /** 0 a draft, 1 audited. */
  auditState?: number;
  auditStateLabel?: string;
  /** Who gets the goods. */
  teacherId?: Id;
  teacherName?: string;
  /** The keeper. */
  userId?: Id;
  userName?: string;
  warehouseNum?: number;
  remark?: string;
  /** Only in the detail. */
  warehouseOrderDetailProductVoList?: WarehouseOrderLine[];
}

export const outboundPage = pagesOf('/inventory/warehouse_order/get_warehouse_order_page_list');
export const outboundDetail = (id: Id) =>
  inventory.get(`/inventory/warehouse_order/get_warehouse_order_detail/${id}`, {});
export const outboundAdd = (order: object) =>
  inventory.post('/inventory/warehouse_order/add_warehouse_order', order, '新增失败');
export const outboundEdit = (order: object) =>
  inventory.post('/inventory/warehouse_order/edit_warehouse_order', order, '编辑失败');
export const outboundDelete = (id: Id) =>
  inventory.delete(`/inventory/warehouse_order/delete_warehouse_order/${id}`, {}, '删除时发生错误');

// Issues to a class, and what comes back of them

export interface ClassFacts {
  schoolName?: string;
  quarterName?: string;
  courseName?: string;
  courseLevelName?: string;
  teachClassName?: string;
}

export interface CoursePackage {
  coursePackageId: Id;
  coursePackageName?: string;
  packageSource?: number;
}

/** One student of a document. Whatever else the server puts on it goes back with it. */
export interface TeacherOrderLine {
  id?: Id;
  studentId: Id;
  studentName?: string;
  phone?: string;
  /** 1: the document that is being edited holds this student. */
  isChecked?: number;
}

export interface InventoryClass extends ClassFacts {
  classId: Id;
  /** How many have no material yet. */
  unclaimed?: number;
  studentNum?: number;
  coursePackages?: CoursePackage[];
}

/** An issue or a return in their lists. */
export interface TeacherOrder {
  id: Id;
  orderId?: string;
  orderTime?: string;
  packageNum?: number;
  /** 0 while it may still be changed. */
  auditState?: number;
  auditStateStr?: string;
}

export interface IssueToEdit extends ClassFacts {
  id: Id;
  classId: Id;
  coursePackageId?: Id;
  whId?: Id;
  whName?: string;
  packageVos?: CoursePackage[];
  studentList?: TeacherOrderLine[];
}

export interface ReturnableIssue extends ClassFacts, Pick<TeacherOrder, 'id' | 'orderId' | 'orderTime'> {
  coursePackageName?: string;
  studentNames?: string;
  studentList?: TeacherOrderLine[];
}

// The server has "/app" in other places of these paths, or not at all.
export const classPage = pagesOf('/inventory/class/get_class_detail');
export const documentPage = pagesOf('/inventory/teacher_order/get_teacher_order_page_list');
export const returnablePage = pagesOf('/inventory/app/teacher_order/get_teacher_order_page_list');
export const issueDetail = (id: Id) => inventory.get(`/inventory/app/teacher_order/get_detail_to_edit/${id}`, {});

export const studentsFor = (classId: Id, { coursePackageId, packageSource }: CoursePackage) =>
  inventory.get('/inventory/class/get_class_student', { classId, coursePackageId, packageSource });

/** With an `id` it changes that document. */
export const issueSave = (issue: { id?: Id; whId?: Id; packageRoList: TeacherOrderLine[] }) =>
  inventory.post(
    issue.id === undefined
      ? '/inventory/teacher_order/app/class_take_add'
      : '/inventory/app/teacher_order/class_take_modify',
    { way: 1, type: 0, teacherId: getJXCUserId(), userId: getJXCUserId(), ...issue },
    '保存失败',
  );

/** `id` is the issue's, `detailIds` are those of its lines. */
export const returnSave = (id: Id, lines: TeacherOrderLine[]) =>
  inventory.post(
    '/inventory/app/teacher_order/class_return_add',
    { id, detailIds: lines.map((line) => line.id) },
    '保存失败',
  );
