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

export type Nothing = Record<never, never>;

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
  getTenantPreference: [Nothing, TenantPreference];
  getAllSkillType: [Nothing, { skillType?: string[] }];
  getAllSkillManagement: [Nothing, SkillManagementEntry[]];

  getSuggestedskills: [{ searchText: string }, string[]];
  getSuggestedroles: [{ searchText: string }, string[]];
  getSuggestedCompanies: [{ searchText: string }, string[]];
  getSuggestedPlaces: [{ searchText: string }, string[]];

  getCurrentRoleTenantType: [Nothing, { currentRoleTitles?: RoleTitle[] }];
  getRoleStrength: [{ aspiring_titles: string[] }, { titles?: RoleTitle[] }];
  getRoleStrengthGap: [Nothing, { currentRoleStrength?: number }];
  getRoleStrengthGapB2B: [Nothing, { currentRoleStrength?: number }];
  getEnrolledLearningCourses: [Nothing, LearningCourse[]];

  getAsesments: [Nothing, { assessments?: TechnicalAssessment[] }];
  getAssessmentsBehavioral: [Nothing, BehaviouralAssessment[]];

  getMyTeam: [{ employeeId?: number }, Teammate[]];
}

export interface CareerChanges {
  createToDoCard: [ToDoCard, unknown];
}
