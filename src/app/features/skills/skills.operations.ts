import type { NoFields } from '@core/clients/profileinfo.operations';
import type { Identity } from '@core/clients/profileinfo.rules';
import type { CareerProfile, CareerSkill, RoleSkill } from '@core/records/career';
import type { Person } from '@core/records/people';
import { path } from '@core/server/path';

/** Whose skills are sent or decided on. */
interface Owner {
  userID: string;
  tenantName: string;
  tenantType: string;
  employeeCode: string;
}

export type SkillApprovalBody = Owner & { tabName: 'Pending' };
export type SentSkills = SkillApprovalBody & { skillsList: { text: string }[]; primarySupervisor?: Person | null };
export const skillPaths = {
  resend: path<CareerProfile | null, SentSkills>('/career/api/v1/approvals/sendUserRequestSkillBySkill/:userKey'),
  deleteInfoCardByThreadId: path<number | null, Identity & { id: number }>(
    '/career/api/v1/op/deleteInfoCardByThreadId',
    'removal',
  ),
} as const;

export type Decisions = SkillApprovalBody & { skillsList: CareerSkill[]; tenantUniqueKey: string };

/** The skills of one employee as their supervisor gets them. */
export interface SkillApprovalRequest extends Owner, Pick<CareerProfile, 'professionalQualification'> {
  tenantUniqueKey: string;
  profile?: { fullName?: string };
  currentRoleTitle?: string;
  RequestApprovalTime?: string;
}

export type ApprovalTab = 'Pending' | 'Approved';

export interface CareerThread {
  id: number;
  state: 'ACTIVE' | 'CLOSED';
  description?: string;
  /** Who has it in their hub. */
  employee?: Pick<Person, 'empCode'>;
}

export type SkillChanges = Record<'deleteSkills' | 'editSkills' | 'addSkills', RoleSkill[]>;

export interface SkillOperations {
  profileSkillsDuplication: [
    { skillName: string; skills: CareerSkill[] },
    { duplicate: boolean; skillType?: string; canonicalDetails?: unknown[] },
  ];
  getManagerReviews: [
    { tabName: ApprovalTab; userIDsList: number[]; employeeCodeList: string[]; employeeUniqueKeyList: string[] },
    SkillApprovalRequest[],
  ];
  getEmployeeCreatedThreads: [{ employeeId: number; type: string; actionType: 'INFO' | 'TASK' }, CareerThread[]];
}

export interface SkillWrites {
  updateSkillsCurrentRole: [SkillChanges, unknown];
  updateSkillsFutureRole: [
    SkillChanges & { roleName: string; sectionName: 'recommendedTitles' | 'aspirationRoleTitles' },
    unknown,
  ];
  updateToDoCard: [{ id: number; description: string }, unknown];
}

/** Has a path of its own, which says that it removes something. */
export interface SkillRemovals {
  /** 1 when it is closed. */
  deleteInfoCardByThreadId: [{ id: number }, number];
}

/** Their bodies are told whole. Decisions are stored even when nothing comes back. */
export interface ApprovalOperations {
  submitForApproval: [SentSkills, CareerProfile];
  /** These two answer with the skills that were decided on. */
  approveAllSkills: [Decisions, CareerProfile | ''];
  sendBackAllSkills: [Decisions, CareerProfile | ''];
  /** This one with those that still wait. */
  managerSubmitSkills: [Decisions, CareerProfile | ''];
}

/** Invites somebody to a behavioural assessment. The body is told whole. */
export interface InvitationOperations {
  getAssessmentsBehavioralSave: [
    {
      public_access_url: string;
      payload: { competencies: never[]; candidates: { name: string; email: string }[] };
      emailID: string;
      tenantUniqueKey: string;
      title: string;
      tenantType: string;
      assessmentID: string;
    },
    { res_msg?: { assessment?: { activation_code?: string; assessment_status?: string }[] }[] },
  ];
}

export interface AssessmentOperations {
  getAssesmentHash: [NoFields, { user_hash: string; api: string }];
}

export interface AssessmentWrites {
  getAssesmentInvite: [{ slug: string; emailID: string; tenantId: number; systemDate: string; reInvitation?: true }, unknown];
}
