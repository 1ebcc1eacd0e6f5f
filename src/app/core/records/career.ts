/**
 * What the career service holds of a person. Everything may be missing. Levels are numbers here; screens make names
 * and percentages of them.
 */
export interface CareerProfile {
  professionalSummary?: { summary?: string };
  professionalExperience?: WorkExperience[];
  professionalQualification?: {
    skills?: CareerSkill[];
    education?: Education[];
    certifications?: Certification[];
    licences?: Licence[];
  };
  profile?: { fullName?: string; languagesKnown?: KnownLanguage[]; otherDetails?: OtherDetail[] };
  currentRoleTitles?: RoleTitle[];
  /** Aspired roles and moonshots in one list. */
  aspirationRoleTitles?: RoleTitle[];
  recommendedTitles?: RoleTitle[];
  parserStatus?: string;
  editStatus?: boolean;
}

interface Texted {
  text: string;
}

export interface WorkExperience {
  jobTitle: Texted;
  company: Texted;
  startDate: Texted;
  endDate: Texted;
  location?: Texted;
  description?: Texted;
  currentStatus: 'Working' | 'Worked';
}

export interface Education {
  degree: Texted;
  university: Texted;
  location?: Texted;
  startDate: Texted;
  endDate: Texted;
  major: Texted[];
}

export interface Certification {
  course: Texted;
  campus: Texted;
  startDate: Texted;
  endDate: Texted;
}

export interface Licence {
  text: string;
  type?: string;
  issuedOn?: Texted;
  expiryDate?: Texted;
}

export interface KnownLanguage {
  text: string;
  profeciencyLevel: string;
  color?: string;
}

export interface OtherDetail {
  name: string;
  date?: Record<'month' | 'day' | 'year', number | null>;
  description?: string;
}

export type ReviewStatus = 'Pending' | 'Submitted' | 'Approved' | 'ReferredBack';

export interface CareerSkill {
  /** Its name, by which it is found everywhere. */
  text: string;
  skillType?: string;
  /** From 2 up to one more than the tenant has levels. */
  score: number;
  level?: string;
  color?: string;
  /** What it was added with. */
  proficiency?: string;
  proficiencyScore?: number;
  canonical?: unknown[];
  canonicalDetails?: unknown[];
  relations?: unknown[];
  derived?: unknown[];
  yearsOfExperience?: number;
  confidenceScore?: number;
  ontology?: boolean;
  importance?: string;
  /** Missing as long as the employee's own value was never sent for approval. */
  userReviewStatus?: ReviewStatus;
  userComments?: string;
  managerStatus?: ReviewStatus;
  managerReview?: ReviewStatus;
  managerRating?: number;
  managerLevel?: string;
  /** The level that the supervisor suggests, and their comment. */
  managerReviewLevel?: string;
  comments?: string;
  /** Why it was referred back. */
  reason?: string;
  comment?: string;
  attachFiles?: StoredFile[];
  attachFilesVal?: boolean;
  completedCourses?: string[];
  /** Learned in a course, and not in the profile yet. */
  isSkillNew?: boolean;
}

export interface StoredFile {
  fileName: string;
  fileUrl: string;
}

export interface RoleTitle {
  title: string;
  /** Why a role is recommended: it is like the present one, or a step up from it. */
  source?: 'similar_title' | 'promoted_title';
  moonshot?: boolean | 0 | 1;
  aspireRole?: boolean;
  /** How far the employee fits the role already, from 0 to 1. */
  recommendedRoleStrength?: number;
  currentRoleStrength?: number;
  score?: number;
  skills?: RoleSkill[];
  warning?: unknown[];
  preferredYearsOfExperience?: number;
  jobDescription?: string;
  startDate?: string;
  /** "Present" as long as the role is held. */
  endDate?: string;
}

export interface RoleSkill {
  skill: string;
  skillType: string;
  /** The level that the role asks for, from 0 to 5, and the employee's own. */
  score: number;
  rankedScore?: number;
  scoreColor?: string;
  rankedScoreColor?: string;
  availableStatus: 0 | 1 | boolean;
  addSkillStatus?: boolean;
}

/** What there is to learn for one skill. */
export interface LearningSkill {
  skillName: string;
  roleType: 'currentRole' | 'futureRole' | 'otherRole';
  currentRole?: boolean | 0 | 1;
  recommendedRole?: boolean | 0 | 1;
  aspirationRole?: boolean | 0 | 1;
  moonshot?: boolean | 0 | 1;
  recommendedLevel: number;
  myLevel: number;
  addedToLearn?: boolean;
  availableCourses?: AvailableCourse[];
  courseList?: { totalModules: number; modulesCompleted: number }[];
  enrolledCourses?: LearningCourse[];
}

export type SkillToLearn = Pick<LearningSkill, 'skillName' | 'recommendedLevel' | 'myLevel' | 'roleType' | 'addedToLearn'>;

export interface AvailableCourse {
  course: string;
  totalModules: number;
  /** "0" for one that is free. */
  approxPrice?: string;
  link: string;
}

/** A course that the employee takes. */
export interface LearningCourse {
  course: string;
  displayname?: string;
  link?: string;
  roles?: string[];
  tags?: string[];
  currentLearningStatus: 'InProgress' | 'Completed';
  totalModules: number;
  pendingModules: number;
  /** Per cent still to do. */
  remainingDurationToComplete?: number;
  progress: number;
}

/** How the tenant has set the career pages up. A lock keeps employees from changing that section. */
export interface TenantPreference {
  skillProficiencyScale?: number;
  /** Where suggestions come from: "SkillMasterOnly" is the catalogue alone, any other text adds the service's. */
  skillRecommendation?: string;
  learningRecommendation?: 'roleBased' | 'skillBased';
  careerProfileLock?: Partial<Record<ProfileSection, boolean>>;
}

export type ProfileSection =
  'aboutMe' | 'workExperience' | 'mySkills' | 'myEducation' | 'myCertifications' | 'myLicences' | 'myLanguages' | 'others';

export interface SkillManagementEntry {
  skillName: string;
  skillDescription?: string;
  basicLevelDesc?: string;
  proficientLevelDesc?: string;
  advanceLevelDesc?: string;
  expertLevelDesc?: string;
  masterLevelDesc?: string;
}

/** The tests that an outside service has for one skill. Only the first is used. */
export interface TechnicalAssessment {
  skillName: string;
  availableAssessments?: AvailableTest[];
}

export interface AvailableTest {
  name: string;
  slug: string;
  duration: number | string;
  invitaionStatus: 0 | 1;
  assessmentStatus?: { pdfURL?: string };
}

export interface BehaviouralAssessment {
  name: string;
  /** 1: still to be taken. */
  assessmentStatusFlag: 0 | 1;
  public_access_url: string;
  assessmentInfo?: { reportUrl?: string };
}

/** A card that a career page puts into other people's hubs. */
export interface ToDoCard {
  actionType: 'INFO' | 'TASK';
  description: string;
  type: string;
  threadEmpRelationship: { employeeUniqueKey: string }[];
  /** Shown as its sender. */
  subEmployee: { employeeUniqueKey: string };
  isRemovable: boolean;
}
