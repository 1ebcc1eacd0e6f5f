import type {
  CareerProfile,
  CareerSkill,
  LearningCourse,
  LearningSkill,
  RoleSkill,
  RoleTitle,
  SkillManagementEntry,
  TenantPreference,
} from '../records/career';
import type { JobDetails } from '../records/jobs';
import type { Person } from '../records/people';
import type { Identity } from './profileinfo.rules';

interface SkillChanges {
  deleteSkills: RoleSkill[];
  editSkills: RoleSkill[];
  addSkills: RoleSkill[];
}

/** Of the employee whose skills are decided on, not of the one who decides. */
type Decisions = Identity & { skillsList: CareerSkill[] };

interface HubCard {
  actionType: 'INFO' | 'TASK';
  description: string;
  type: string;
  threadEmpRelationship: { employeeUniqueKey: string }[];
  subEmployee: { employeeUniqueKey: string };
  isRemovable: boolean;
}

interface HubThreadState {
  id: number;
  type: string;
  state: string;
  description: string;
  employee: Person;
}

export type Colleague = Person & { id: number; employeeUniqueKey: string; currentRole?: string };
export type SkillReview = CareerProfile & { userID: string; employeeCode: string; RequestApprovalTime?: string };

/** Operations of the career service: what each is told besides who asks, and what it answers. */
export interface CareerOperations {
  // Profile. A path such as "professionalQualification.skills" names a part, which is read and written whole.
  getUsers: [{ path: string }, CareerProfile];
  getUsersSelected: [{ path: string; userID: string }, CareerProfile];
  getUsersPost: [{ usersDetails: object }, CareerProfile];
  getUsersPostOtherUsers: [{ usersDetails: object }, CareerProfile];
  updateResume: [{ path: string; value: unknown }, CareerProfile];
  getProfileStrength: [Nothing, { totalPercentage: number; missingSections: string[] }];
  getTenantPreference: [Nothing, TenantPreference];
  getAllPositions: [Nothing, { role: string }[]];
  getSuggestedCompanies: [{ searchText: string }, string[]];
  getSuggestedPlaces: [{ searchText: string }, string[]];

  // Roles
  getCurrentRoleTenantType: [Nothing, { currentRoleTitles: RoleTitle[] }];
  getAspiredRoles: [Nothing, { aspirationRoleTitles?: RoleTitle[] }];
  getAspiredCountandMoonshotCount: [Nothing, Record<string, { aspiredCount: number; moonCount: number }>];
  getRoleStrength: [{ aspiring_titles: string[] }, { titles: RoleTitle[] }];
  getRoleStrengthGap: [Nothing, { currentRoleStrength?: number }];
  getRoleStrengthGapB2B: [Nothing, { currentRoleStrength?: number }];
  getRecommendedRoleStrengthGap: [{ recommendedRoleTitle: string }, { recommendedRoleStrength?: number }];
  getSuggestedroles: [{ searchText: string }, string[]];
  updateSkillsCurrentRole: [SkillChanges, unknown];
  updateSkillsFutureRole: [SkillChanges & { roleName: string; sectionName: string }, unknown];

  // Learning
  getRoleBasedLearnings: [Nothing, LearningSkill[]];
  getEnrolledLearningCourses: [Nothing, LearningCourse[]];
  getRoleBasedCourses: [{ jobTitle: string }, LearningSkill[]];
  getSkillBasedCourses: [{ skills: unknown[] }, LearningSkill[]];

  // Skills, and what the supervisor says to them
  getAllSkillType: [Nothing, { skillType?: string[] }];
  getAllSkillManagement: [Nothing, SkillManagementEntry[]];
  getSuggestedskills: [{ searchText: string }, string[]];
  profileSkillsDuplication: [{ skillName: string; skills: CareerSkill[] }, { duplicate: boolean; skillType?: string }];
  submitForApproval: [{ skillsList: { text: string }[] }, CareerProfile];
  approveAllSkills: [Decisions, CareerProfile];
  sendBackAllSkills: [Decisions, CareerProfile];
  managerSubmitSkills: [Decisions, CareerProfile];
  getManagerReviews: [{ tabName: 'Pending' | 'Approved'; employeeUniqueKeyList: string[] }, SkillReview[]];
  getMyTeam: [{ employeeId?: number }, Colleague[]];
  getTeamRoleDetails: [{ userIDs: string[] }, SkillReview[]];
  getTalentTeamRoleList: [{ userIDs: string[] }, { role: string; teamRoleScore: number; currentRoleTitles: CareerProfile[] }[]];
  getTalentTeamSkillList: [{ userIDs: string[] }, { text: string; skillPercentage: number; userDetails: Person[] }[]];

  // Hub items that the career pages make
  createToDoCard: [HubCard, unknown];
  createToDoThread: [HubCard, unknown];
  updateToDoCard: [{ id: number; description: string }, unknown];
  getEmployeeCreatedThreads: [{ employeeId: number; type: string; actionType: 'INFO' | 'TASK' }, HubThreadState[]];
  getThreadById: [{ employeeId: number }, HubThreadState[]];
  deleteInfoCardByThreadId: [{ id: number }, number];

  // Jobs
  getJobDeatails: [{ jobId: string }, JobDetails];
  getAJobDeatailsForComponent: [{ job_id: string }, JobDetails | ''];
  getAJobAndUserDeatails: [{ jobId: string }, JobDetails & { allUsersData: unknown[] }];
  postingJob: [Partial<JobDetails> & { ID?: string }, JobDetails[]];
  deleteDraftJob: [{ jobId: string }, unknown];
  inviteOrApplyUsers: [{ jobId: string; jobDetails: JobDetails }, unknown];
  withdrawConfirmation: [{ jobId: string; status: 'withdrawn' }, { status: string; jobDetails: JobDetails }];
  setjobpreferences: [{ jobId: string; preferences: number }, unknown];
  checkIfPreferenceInUse: [{ jobId: string; preferences: number }, { jobTitle: string }[]];
  getMyPostedJobsSourceTypes: [Nothing, { result: string[] }];
  getJDParser: [{ JobOrderFormat: 'TEXT'; JobDescription: string }, ParsedJob];
  sendEmail: [{ body: string; subject?: string; bcc?: string[] }, unknown];

  // Assessments
  getAssessmentsList: [Nothing, { name: string; slug: string; duration: number }[]];
  getAssessmentsBehavioral: [Nothing, BehaviouralAssessment[]];
  getAssessmentsBehavioralSave: [object, { res_msg: { assessment: object[] }[] }];
  getAssesmentHash: [Nothing, { user_hash: string; api: string }];
  getAssesmentInvite: [{ slug: string; systemDate: string; reInvitation?: true }, unknown];
  getAssessmentReport: [{ slug: string }, unknown];
}

type Nothing = Record<never, never>;

/** What could be read out of a job description. */
export interface ParsedJob {
  job_titles?: string[];
  jobDescription?: string;
  location?: string | { city: string }[];
  requiredSkills?: { skillName: string }[];
  expectedSkills?: { skill: string }[];
}

interface BehaviouralAssessment {
  name: string;
  assessmentStatusFlag: 0 | 1;
  public_access_url: string;
  assessmentInfo?: object;
}
