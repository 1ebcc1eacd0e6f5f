/*
 * Types the signed-in employee's record, with tenant data and feature switches, and a narrower one
 * for account pages. Both reach supervisors through Person, but email is required in the first and
 * may be missing in the second.
 */
import type { Person } from './people';

/** The signed-in employee. */
export interface EmployeeInfo {
  employeeId: number;
  employeeCode: string;
  employeeUniqueKey: string;
  displayName: string;
  email: string;
  imageUrl: string | null;
  designation?: string;
  orgName?: string;
  supervisorName?: string;
  primarySupervisor?: Person | null;
  secSupervisorList?: Person[];
  localeName?: string | null;
  isTodoEnabled: boolean;
  accountExpired: boolean;
  /**
   * A number, so a strict comparison with true never matches.
   */
  firstLogin: 0 | 1;
  tenantName: string;
  tenantType: string;
  tenantUniqueKey: string;
  tenantId: number;
  /**
   * An entry can be listed with assigned false, so finding its operation is not enough to tell
   * that the module is assigned.
   */
  tenantModules: { operation: string; assigned: boolean }[];
  tenantHRName?: string;
  tenantHRImage?: string;
  analyticsEnabled: boolean;
  analyticsToken?: string;
  enableOpenCheckin: boolean;
  contactSupport: boolean;
  /** JSON text: which target types a KPI may have. */
  targetTypes?: string;
  /** 1: may share widgets. */
  canShare?: 0 | 1;
  isDemoUser?: boolean;
  isInterested?: boolean;
}

/** What the account pages show of an employee. */
export interface EmployeeDetails {
  employeeId: number;
  displayName: string;
  imageUrl?: string | null;
  joiningDate?: string;
  employeeCode?: string;
  employmentType?: string;
  email?: string;
  primarySupervisor?: Person | null;
  secSupervisorList?: Person[];
  verifier?: Person | null;
  jobGrade?: string | number;
  jobCategory?: string | number;
  organizationName?: string;
  uploadPhoto?: boolean;
}
