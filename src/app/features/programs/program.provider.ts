import { inject, Injectable } from '@angular/core';
import { toPage } from '@core/lists/page';
import type { Attachment } from '@core/records/attachment';
import type { Values } from '@core/server/address';
import { DataAccess } from '@core/server/data-access';
import { programPaths as paths } from './program.paths';
import type {
  Initiative,
  Milestone,
  MilestoneAttachment,
  MilestoneComment,
  MilestoneToCreate,
  MonthActual,
  PagedResult,
  PlanToCreate,
  Program,
  ProgramMember,
  ProgramTemplate,
  SpentAmounts,
  WorkChanges,
  YearMonth,
} from './program.records';

/** A `null` in a list is no entry, however deep in a record the list lies. */
function withoutHoles<T>(value: T): T {
  if (Array.isArray(value)) return value.filter(entry => entry !== null).map(withoutHoles) as T;
  if (!value || typeof value !== 'object') return value;
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, withoutHoles(part)])) as T;
}

/** Lists count their pages from 1. A `filter` is the end of a query, such as "&statuses=COMPLETED". */
@Injectable({ providedIn: 'root' })
export class ProgramProvider {
  private readonly dataAccess = inject(DataAccess);

  getAllPrograms = (page: number, filter: string) => this.page<Program>(paths.getAllPrograms, {}, page, filter);
  getProgramById = (programId: number) => this.read<Program>(paths.getProgramById, { programId });
  getProgramTemplate = () => this.read<ProgramTemplate>(paths.getProgramTemplate);
  createProgram = (body: PlanToCreate) => this.write(paths.createProgram, {}, body);
  updateProgram = (program: Omit<Program, 'status'>) => this.write(paths.updateProgram, {}, program);
  deleteProgram = (programId: number) => this.write(paths.deleteProgram, { programId });
  publishProgram = (programId: number) => this.write(paths.publishProgram, { programId });
  moveProgramToDraft = (programId: number) => this.write(paths.moveProgramToDraft, { programId });

  getAllInitiativesOfProgram = (programId: number, page: number, filter: string) =>
    this.page<Initiative>(paths.getAllInitiativesOfProgram, { programId }, page, filter);
  getInitiativeById = (initiativeId: number) => this.read<Initiative>(paths.getInitiativeById, { initiativeId });
  getInitiativeTemplate = () => this.read<ProgramTemplate>(paths.getInitiativeTemplate);
  createInitiative = (body: PlanToCreate, programId: number) => this.write(paths.createInitiative, { programId }, body);
  updateInitiative = (initiativeId: number, body: WorkChanges) => this.write(paths.updateInitiative, { initiativeId }, body);
  deleteInitiative = (initiativeId: number) => this.write(paths.deleteInitiative, { initiativeId });
  updateBudgetOfInitiative = (initiativeId: number, body: SpentAmounts) =>
    this.write(paths.updateBudgetOfInitiative, { initiativeId }, body);

  getProgramOwners = (programId: number, page: number) => this.page<ProgramMember>(paths.getProgramOwners, { programId }, page);
  addOwnersToProgram = (programId: number, ids: number[]) => this.write(paths.addOwnersToProgram, { programId }, ids);
  removeProgramOwner = (programId: number, employeeId: number) =>
    this.write(paths.removeProgramOwner, { programId, employeeId });
  getInitiativeOwners = (initiativeId: number, page: number) =>
    this.page<ProgramMember>(paths.getInitiativeOwners, { initiativeId }, page);
  addOwnersToInitiative = (initiativeId: number, ids: number[]) =>
    this.write(paths.addOwnersToInitiative, { initiativeId }, ids);
  removeInitiativeOwner = (initiativeId: number, employeeId: number) =>
    this.write(paths.removeInitiativeOwner, { initiativeId, employeeId });
  getInitiativeMembers = (initiativeId: number, page: number) =>
    this.page<ProgramMember>(paths.getInitiativeMembers, { initiativeId }, page);
  addMembersToInitiative = (initiativeId: number, ids: number[]) =>
    this.write(paths.addMembersToInitiative, { initiativeId }, ids);
  removeInitiativeMember = (initiativeId: number, employeeId: number) =>
    this.write(paths.removeInitiativeMember, { initiativeId, employeeId });
  /** This one counts from 0. */
  searchEmployee = (searchKey: string, page: number) =>
    this.readPage<ProgramMember>(paths.searchEmployee, { searchKey, page }, page, 0);

  getAllMilestones = (initiativeId: number, page: number, filter: string) =>
    this.page<Milestone>(paths.getAllMilestones, { initiativeId }, page, filter);
  getMilestoneById = (milestoneId: number) => this.read<Milestone>(paths.getMilestoneById, { milestoneId });
  getMilestoneTemplate = () => this.read<ProgramTemplate>(paths.getMilestoneTemplate);
  createMilestone = (body: MilestoneToCreate, initiativeId: number) =>
    this.write(paths.createMilestone, { initiativeId }, body);
  startMilestone = (milestone: Milestone, startDate: string) =>
    this.write(paths.startMilestone, { milestoneId: milestone.id }, { milestone, startDate });
  updateMilestone = (milestoneId: number, body: WorkChanges) => this.write(paths.updateMilestone, { milestoneId }, body);
  updateMilestoneActual = (milestoneId: number, actuals: MonthActual[]) =>
    this.write(paths.updateMilestoneActual, { milestoneId }, actuals);
  deleteMilestone = (milestoneId: number) => this.write(paths.deleteMilestone, { milestoneId });

  /** The files of the milestone itself, which belong to no month. */
  getAllMilestoneAttachments = (milestoneId: number) =>
    this.read<MilestoneAttachment[]>(paths.getAllMilestoneAttachments, { milestoneId });
  addMilestoneAttachment = (milestoneId: number, files: Attachment[]) =>
    this.write(paths.addMilestoneAttachment, { milestoneId }, files);
  getMilestoneAttachments = async (milestoneId: number, month: YearMonth) =>
    (await this.page<MilestoneAttachment>(paths.getMilestoneAttachments, { milestoneId, ...month }, 1)).items;
  postMilestoneAttachments = (milestoneId: number, month: YearMonth, files: Attachment[]) =>
    this.write(paths.postMilestoneAttachments, { milestoneId, ...month }, files);
  downloadMilestoneAttachment = (milestoneId: number, attachmentId?: number) =>
    this.read<Attachment>(paths.downloadMilestoneAttachment, { milestoneId, attachmentId });
  deleteMilestoneAttachment = (milestoneId: number, attachmentId?: number) =>
    this.write(paths.deleteMilestoneAttachment, { milestoneId, attachmentId });

  getMilestoneComments = async (milestoneId: number, month: YearMonth) =>
    (await this.read<PagedResult<MilestoneComment> | null>(paths.getMilestoneComments, { milestoneId, ...month }))?.content;
  postMilestoneComment = (milestoneId: number, month: YearMonth, comments: string) =>
    this.write(paths.postMilestoneComment, { milestoneId, ...month }, { comments });
  replyMilestoneComment = (milestoneId: number, commentId: number, replay: string) =>
    this.write(paths.replyMilestoneComment, { milestoneId, commentId }, { replay });
  editMilestoneComment = (milestoneId: number, commentId: number, comments: string) =>
    this.write(paths.editMilestoneComment, { milestoneId, commentId }, { comments });
  editMilestoneCommentReply = (milestoneId: number, commentId: number, replyId: number, replay: string) =>
    this.write(paths.editMilestoneCommentReply, { milestoneId, commentId, replyId }, { replay });
  deleteMilestoneComment = (milestoneId: number, commentId: number) =>
    this.write(paths.deleteMilestoneComment, { milestoneId, commentId });
  deleteMilestoneCommentReply = (milestoneId: number, commentId: number, replyId: number) =>
    this.write(paths.deleteMilestoneCommentReply, { milestoneId, commentId, replyId });

  private async read<T>(path: string, values?: Values) {
    return withoutHoles(await this.dataAccess.noOfflineGet<T>(path, values));
  }

  private page<T>(path: string, ids: Values, page: number, filter = '') {
    return this.readPage<T>(`${path}?page=${page}${filter}`, ids, page, 1);
  }

  /** Holes count where only the number of rows tells the end. */
  private async readPage<T>(path: string, values: Values, page: number, first: 0 | 1) {
    return withoutHoles(toPage(await this.dataAccess.noOfflineGet<PagedResult<T>>(path, values), page, first));
  }

  private write(path: string, ids: Values, body: object = {}) {
    return this.dataAccess.post<unknown>(path, body, ids);
  }
}
