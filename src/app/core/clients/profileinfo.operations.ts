import type {
  BehaviouralAssessment,
  CareerProfile,
  LearningCourse,
  RoleTitle,
  SkillManagementEntry,
  TechnicalAssessment,
  TenantPreference,
  ToDoCard,
} from '../records/career';
import type { Person } from '../records/people';

/** Operations by name: what each is told besides who asks, and what it answers. A feature has a table of its own. */
export type OperationTable<Table> = Record<keyof Table, [fields: object, answer: unknown]>;

/** None of its own: who asks is told anyway. */
export type NoFields = Record<never, never>;

export type Colleague = Person & {
  id: number;
  employeeCode: string;
  employeeUniqueKey: string;
  email?: string;
  currentRole?: string;
};

/** A colleague as a team lists them. */
export type Teammate = Omit<Colleague, 'id' | 'email'> & { employeeId: number };

/** Whose whole profile is wanted. The service makes one of these for somebody whom it does not know yet. */
export type UsersDetails = Record<
  'userID' | 'fullName' | 'email' | 'jobTitle' | 'tenantUniqueKey' | 'employeeCode' | 'tenantType',
  string
>;

/** For `CareerProfileStore` alone. A path such as "professionalQualification.skills" names a part. */
export interface ProfileOperations {
  getUsers: [{ path: string }, CareerProfile];
  getUsersSelected: [{ path: string }, CareerProfile];
}

export interface ProfileChanges {
  updateResume: [{ path: string; value: unknown }, unknown];
}

/** Their body is that record and nothing else. */
export interface WholeProfileOperations {
  getUsersPost: [UsersDetails, CareerProfile];
  getUsersPostOtherUsers: [UsersDetails, CareerProfile];
}

/** What several features ask. */
export interface CareerOperations {
  getTenantPreference: [NoFields, TenantPreference];
  getAllSkillType: [NoFields, { skillType?: string[] }];
  getAllSkillManagement: [NoFields, SkillManagementEntry[]];

  getSuggestedskills: [{ searchText: string }, string[]];
  getSuggestedroles: [{ searchText: string }, string[]];
  getSuggestedCompanies: [{ searchText: string }, string[]];
  getSuggestedPlaces: [{ searchText: string }, string[]];

  getCurrentRoleTenantType: [NoFields, { currentRoleTitles?: RoleTitle[] }];
  getRoleStrength: [{ aspiring_titles: string[] }, { titles?: RoleTitle[] }];
  getRoleStrengthGap: [NoFields, { currentRoleStrength?: number }];
  getRoleStrengthGapB2B: [NoFields, { currentRoleStrength?: number }];
  getEnrolledLearningCourses: [NoFields, LearningCourse[]];

  getAsesments: [NoFields, { assessments?: TechnicalAssessment[] }];
  getAssessmentsBehavioral: [NoFields, BehaviouralAssessment[]];

  getMyTeam: [{ employeeId?: number }, Teammate[]];
}

export interface CareerChanges {
  createToDoCard: [ToDoCard, unknown];
}
