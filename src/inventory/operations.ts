import { getJXCUserId } from '@/core/config';
import { inventory } from './client';

/** Sent back in the type in which the server sent it. */
export type Id = string | number;
export type Query = Record<string, unknown>;

const pagesOf = (path: string) => (query: Query, pageNum: number) =>
  inventory.get(path, { pageNum, pageSize: 15, ...query });

// Stock

export interface Item {
  productId: Id;
  productCode: string;
  /** 0 from headquarters, 1 from the member school itself. */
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
  /** 0 draft, 1 approved. */
  auditState?: number;
  auditStateLabel?: string;
  /** The person who gets the goods. */
  teacherId?: Id;
  teacherName?: string;
  /** The storekeeper. */
  userId?: Id;
  userName?: string;
  warehouseNum?: number;
  remark?: string;
  /** Only present in the detail. */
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

// Issues to a class, and returns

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

/** A student in a document. Other fields from the server are sent back unchanged. */
export interface TeacherOrderLine {
  id?: Id;
  studentId: Id;
  studentName?: string;
  phone?: string;
  /** 1: the student is already in the document that is edited. */
  isChecked?: number;
}

export interface InventoryClass extends ClassFacts {
  classId: Id;
  /** How many students haven't got any material yet. */
  unclaimed?: number;
  studentNum?: number;
  coursePackages?: CoursePackage[];
}

/** An issue or a return in a list. */
export interface TeacherOrder {
  id: Id;
  orderId?: string;
  orderTime?: string;
  packageNum?: number;
  /** 0 while it can still be edited. */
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

// These paths have "/app" at different positions, or not at all.
export const classPage = pagesOf('/inventory/class/get_class_detail');
export const documentPage = pagesOf('/inventory/teacher_order/get_teacher_order_page_list');
export const returnablePage = pagesOf('/inventory/app/teacher_order/get_teacher_order_page_list');
export const issueDetail = (id: Id) => inventory.get(`/inventory/app/teacher_order/get_detail_to_edit/${id}`, {});

export const studentsFor = (classId: Id, { coursePackageId, packageSource }: CoursePackage) =>
  inventory.get('/inventory/class/get_class_student', { classId, coursePackageId, packageSource });

/** With an `id`, that document is updated. */
export const issueSave = (issue: { id?: Id; whId?: Id; packageRoList: TeacherOrderLine[] }) =>
  inventory.post(
    issue.id === undefined
      ? '/inventory/teacher_order/app/class_take_add'
      : '/inventory/app/teacher_order/class_take_modify',
    { way: 1, type: 0, teacherId: getJXCUserId(), userId: getJXCUserId(), ...issue },
    '保存失败',
  );

/** `id` is that of the issue, `detailIds` are those of its lines. */
export const returnSave = (id: Id, lines: TeacherOrderLine[]) =>
  inventory.post(
    '/inventory/app/teacher_order/class_return_add',
    { id, detailIds: lines.map((line) => line.id) },
    '保存失败',
  );
