import type { EmployeeInfo } from '../records/employee';
import type { JobSearch } from '../records/jobs';
import type { UsersDetails } from './profileinfo.operations';

/** Whom a request to the career service is about. */
export interface Identity {
  /** `employeeUniqueKey` of that employee. */
  userID: string;
  tenantUniqueKey: string;
  tenantName: string;
  tenantType: string;
  employeeCode: string;
  email: string;
}

export const identity = (employee: EmployeeInfo): Identity => ({
  userID: employee.employeeUniqueKey,
  tenantUniqueKey: employee.tenantUniqueKey,
  tenantName: employee.tenantName,
  tenantType: employee.tenantType,
  employeeCode: employee.employeeCode,
  email: employee.email,
});

/** Each field is a text, if only an empty one. */
export const usersDetails = (known: Partial<UsersDetails>): UsersDetails => ({
  userID: known.userID ?? '',
  fullName: known.fullName ?? '',
  email: known.email ?? '',
  jobTitle: known.jobTitle ?? '',
  tenantUniqueKey: known.tenantUniqueKey ?? '',
  employeeCode: known.employeeCode ?? '',
  tenantType: known.tenantType ?? '',
});

/** An address that came in a record, as far as it can be trusted: an https one, or one of the user's own server. */
export function trustedAddress(address: string | undefined, server: string): string | undefined {
  if (!address || !URL.canParse(address, server)) return undefined;
  const url = new URL(address, server);
  return url.protocol === 'https:' || url.origin === new URL(server).origin ? url.href : undefined;
}

export interface JobQuery {
  page: number;
  limit: number;
  status: string;
  /** Job types. */
  restrictions?: string[];
  sourceType?: string[];
  searchText?: string;
  sortBy?: string;
  sortOrder?: 'ascending' | 'descending';
}

export function jobListBody({ userID, tenantUniqueKey }: Identity, { page, limit, status, ...query }: JobQuery): JobSearch {
  const { restrictions = [], searchText = '', sourceType = [], sortBy = 'date', sortOrder = 'descending' } = query;
  const wanted = { restrictions, searchText, sourceType, sortBy, sortOrder };
  return { userID, status, tenantUniqueKey, limit, pageIndex: page, ...wanted };
}

const lists = [
  'employeeCodes',
  'excludedEmployeeCodes',
  'includeEmpIds',
  'excludeEmpIds',
  'gradeIds',
  'mgrLevelIds',
  'designationIds',
  'categoryIds',
  'includeOrgIds',
  'excludeOrgIds',
  'supervisorIds',
  'primarySupervisorIds',
  'primarySupervisorCods',
];
const ofCompany = ['positionIds', 'payBasisIds', 'nationalityGroupIds', 'staffCategoryIds', 'workingSpecialtyIds', 'entityIds'];
const nothings = [
  'primarySupervisorNameOrCode',
  'employeeStatus',
  'employeesWithOutSupervisor',
  'scorecardStates',
  'memberShipState',
  'programId',
];

const empty = (names: string[]) => Object.fromEntries(names.map(name => [name, []]));

/** A search for people. The server wants each of its filters named, also those that are not used. */
export const employeeFilter = (text: string, page = 1) => ({
  nameOrCodeOrEmail: text.trim() && text,
  ...empty(lists),
  ...Object.fromEntries(nothings.map(name => [name, null])),
  pageSize: 10,
  page,
  fetchSupervisorLevels: 0,
});

export type EmployeeFilter = ReturnType<typeof employeeFilter>;

/** The whole company can be searched by some more. */
export const companyFilter = (text: string, page?: number) => ({ ...employeeFilter(text, page), ...empty(ofCompany) });
