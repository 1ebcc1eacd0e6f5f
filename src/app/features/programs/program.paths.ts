import type { Attachment } from '@core/records/attachment';
import { path } from '@core/server/path';
import type {
  Initiative,
  Milestone,
  MilestoneAttachment,
  MilestoneComment,
  MilestoneReply,
  MilestoneToCreate,
  MonthActual,
  PagedResult,
  PlanToCreate,
  Program,
  ProgramMember,
  ProgramTemplate,
  SpentAmounts,
  WorkChanges,
} from './program.records';

const base = '/v1/mobileApp/programManagement';
const program = 'programId/:programId';
const initiative = 'initiativeId/:initiativeId';
const employee = 'employeeId/:employeeId';
const milestone = 'milestoneId/:milestoneId';
const month = `${milestone}/year/:year/month/:month`;
const attachment = `${milestone}/attachmentId/:attachmentId`;
const comment = `${milestone}/commentId/:commentId`;
const reply = `${comment}/replyId/:replyId`;

type Listed<T> = Pick<PagedResult<T>, 'content'> | null;
type Comment = Pick<MilestoneComment, 'comments'>;
type Reply = Pick<MilestoneReply, 'replay'>;

export const programPaths = {
  getAllPrograms: path<PagedResult<Program>>(`${base}/getAllPrograms`),
  getProgramTemplate: path<ProgramTemplate>(`${base}/getProgramTemplate`),
  createProgram: path<unknown, PlanToCreate>(`${base}/createProgram`),
  updateProgram: path<unknown, Program>(`${base}/updateProgram`),
  getProgramById: path<Program>(`${base}/getProgramById/${program}`),
  deleteProgram: path(`${base}/deleteProgram/${program}`, 'removal'),
  publishProgram: path(`${base}/publishProgram/${program}`),
  moveProgramToDraft: path(`${base}/moveProgramToDraft/${program}`),
  getProgramOwners: path<PagedResult<ProgramMember>>(`${base}/getProgramOwners/${program}`),
  addOwnersToProgram: path<unknown, number[]>(`${base}/addOwnersToProgram/${program}`),
  removeProgramOwner: path(`${base}/removeProgramOwner/${program}/${employee}`, 'removal'),

  getInitiativeTemplate: path<ProgramTemplate>(`${base}/getInitiativeTemplate`),
  getAllInitiativesOfProgram: path<PagedResult<Initiative>>(`${base}/getAllInitiativesOfProgram/${program}`),
  createInitiative: path<unknown, PlanToCreate>(`${base}/createInitiative/${program}`),
  getInitiativeById: path<Initiative>(`${base}/getInitiativeById/${initiative}`),
  updateInitiative: path<unknown, WorkChanges>(`${base}/updateInitiative/${initiative}`),
  deleteInitiative: path(`${base}/deleteInitiative/${initiative}`, 'removal'),
  updateBudgetOfInitiative: path<unknown, SpentAmounts>(`${base}/updateBudgetOfInitiative/${initiative}`),
  getInitiativeOwners: path<PagedResult<ProgramMember>>(`${base}/getInitiativeOwners/${initiative}`),
  getInitiativeMembers: path<PagedResult<ProgramMember>>(`${base}/getInitiativeMembers/${initiative}`),
  addOwnersToInitiative: path<unknown, number[]>(`${base}/addOwnersToInitiative/${initiative}`),
  addMembersToInitiative: path<unknown, number[]>(`${base}/addMembersToInitiative/${initiative}`),
  removeInitiativeOwner: path(`${base}/removeInitiativeOwner/${initiative}/${employee}`, 'removal'),
  removeInitiativeMember: path(`${base}/removeInitiativeMember/${initiative}/${employee}`, 'removal'),

  getMilestoneTemplate: path<ProgramTemplate>(`${base}/getMilestoneTemplate`),
  getAllMilestones: path<PagedResult<Milestone>>(`${base}/getAllMilestones/${initiative}`),
  createMilestone: path<unknown, MilestoneToCreate>(`${base}/createMilestone/${initiative}`),
  getMilestoneById: path<Milestone>(`${base}/getMilestoneById/${milestone}`),
  startMilestone: path<unknown, { milestone: Milestone; startDate: string }>(`${base}/startMilestone/${milestone}`),
  updateMilestone: path<unknown, WorkChanges>(`${base}/updateMilestone/${milestone}`),
  updateMilestoneActual: path<unknown, MonthActual[]>(`${base}/updateMilestoneActual/${milestone}`),
  deleteMilestone: path(`${base}/deleteMilestone/${milestone}`, 'removal'),

  getAllMilestoneAttachments: path<MilestoneAttachment[] | Listed<MilestoneAttachment>>(
    `${base}/getAllMilestoneAttachments/${milestone}`,
  ),
  addMilestoneAttachment: path<unknown, Attachment[]>(`${base}/addMilestoneAttachment/${milestone}`),
  getMilestoneAttachments: path<Listed<MilestoneAttachment>>(`${base}/getMilestoneAttachments/${month}`),
  postMilestoneAttachments: path<unknown, Attachment[]>(`${base}/postMilestoneAttachments/${month}`),
  downloadMilestoneAttachment: path<Attachment>(`${base}/downloadMilestoneAttachment/${attachment}`),
  deleteMilestoneAttachment: path(`${base}/deleteMilestoneAttachment/${attachment}`, 'removal'),

  getMilestoneComments: path<Listed<MilestoneComment>>(`${base}/getMilestoneComments/${month}`),
  postMilestoneComment: path<unknown, Comment>(`${base}/postMilestoneComment/${month}`),
  replyMilestoneComment: path<unknown, Reply>(`${base}/replyMilestoneComment/${comment}`),
  editMilestoneComment: path<unknown, Comment>(`${base}/editMilestoneComment/${comment}`),
  deleteMilestoneComment: path(`${base}/deleteMilestoneComment/${comment}`, 'removal'),
  editMilestoneCommentReply: path<unknown, Reply>(`${base}/editMilestoneCommentReply/${reply}`),
  deleteMilestoneCommentReply: path(`${base}/deleteMilestoneCommentReply/${reply}`, 'removal'),

  searchEmployee: path<PagedResult<ProgramMember>>('/v1/hub/announcement/searchEmployee'),
};
