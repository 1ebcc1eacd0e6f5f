import { inject, Injectable } from '@angular/core';
import { toPage } from '@core/lists/page';
import type { Attachment } from '@core/records/attachment';
import { changeStored } from '@core/records/stored-record';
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
  ProgramStatus,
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

/** Lists count their pages from 1. */
@Injectable({ providedIn: 'root' })
export class ProgramProvider {
  private readonly dataAccess = inject(DataAccess);

  getAllPrograms(page: number, statuses: ProgramStatus[]) {
    return this.page<Program>(paths.getAllPrograms, { page, statuses });
  }

  getProgramById(programId: number) {
    return this.read<Program>(paths.getProgramById, { programId });
  }

  getProgramTemplate() {
    return this.read<ProgramTemplate>(paths.getProgramTemplate);
  }

  createProgram(body: PlanToCreate) {
    return this.write(paths.createProgram, {}, body);
  }

  updateProgram(programId: number, change: (stored: Program) => WorkChanges) {
    const whole = (program: Program) => ({ ...program, ...change(program), status: undefined });
    return changeStored(this.getProgramById(programId), whole, body => this.write(paths.updateProgram, {}, body));
  }

  deleteProgram(programId: number) {
    return this.write(paths.deleteProgram, { programId });
  }

  publishProgram(programId: number) {
    return this.write(paths.publishProgram, { programId });
  }

  moveProgramToDraft(programId: number) {
    return this.write(paths.moveProgramToDraft, { programId });
  }

  getAllInitiativesOfProgram(programId: number, page: number, statuses: ProgramStatus[]) {
    return this.page<Initiative>(paths.getAllInitiativesOfProgram, { programId, page, statuses });
  }

  getInitiativeById(initiativeId: number) {
    return this.read<Initiative>(paths.getInitiativeById, { initiativeId });
  }

  getInitiativeTemplate() {
    return this.read<ProgramTemplate>(paths.getInitiativeTemplate);
  }

  createInitiative(body: PlanToCreate, programId: number) {
    return this.write(paths.createInitiative, { programId }, body);
  }

  updateInitiative(initiativeId: number, change: (stored: Initiative) => WorkChanges) {
    const write = (body: WorkChanges) => this.write(paths.updateInitiative, { initiativeId }, body);
    return changeStored(this.getInitiativeById(initiativeId), change, write);
  }

  deleteInitiative(initiativeId: number) {
    return this.write(paths.deleteInitiative, { initiativeId });
  }

  updateBudgetOfInitiative(initiativeId: number, change: (stored: Initiative) => SpentAmounts) {
    const write = (body: SpentAmounts) => this.write(paths.updateBudgetOfInitiative, { initiativeId }, body);
    return changeStored(this.getInitiativeById(initiativeId), change, write);
  }

  getProgramOwners(programId: number, page: number) {
    return this.page<ProgramMember>(paths.getProgramOwners, { programId, page });
  }

  addOwnersToProgram(programId: number, ids: number[]) {
    return this.write(paths.addOwnersToProgram, { programId }, ids);
  }

  removeProgramOwner(programId: number, employeeId: number) {
    return this.write(paths.removeProgramOwner, { programId, employeeId });
  }

  getInitiativeOwners(initiativeId: number, page: number) {
    return this.page<ProgramMember>(paths.getInitiativeOwners, { initiativeId, page });
  }

  addOwnersToInitiative(initiativeId: number, ids: number[]) {
    return this.write(paths.addOwnersToInitiative, { initiativeId }, ids);
  }

  removeInitiativeOwner(initiativeId: number, employeeId: number) {
    return this.write(paths.removeInitiativeOwner, { initiativeId, employeeId });
  }

  getInitiativeMembers(initiativeId: number, page: number) {
    return this.page<ProgramMember>(paths.getInitiativeMembers, { initiativeId, page });
  }

  addMembersToInitiative(initiativeId: number, ids: number[]) {
    return this.write(paths.addMembersToInitiative, { initiativeId }, ids);
  }

  removeInitiativeMember(initiativeId: number, employeeId: number) {
    return this.write(paths.removeInitiativeMember, { initiativeId, employeeId });
  }

  /** This one counts from 0. */
  searchEmployee(searchKey: string, page: number) {
    return this.page<ProgramMember>(paths.searchEmployee, { searchKey, page }, 0);
  }

  getAllMilestones(initiativeId: number, page: number, statuses: ProgramStatus[]) {
    return this.page<Milestone>(paths.getAllMilestones, { initiativeId, page, statuses });
  }

  getMilestoneById(milestoneId: number) {
    return this.read<Milestone>(paths.getMilestoneById, { milestoneId });
  }

  getMilestoneTemplate() {
    return this.read<ProgramTemplate>(paths.getMilestoneTemplate);
  }

  createMilestone(body: MilestoneToCreate, initiativeId: number) {
    return this.write(paths.createMilestone, { initiativeId }, body);
  }

  startMilestone(milestoneId: number, startDate: string) {
    const write = (milestone: Milestone) => this.write(paths.startMilestone, { milestoneId }, { milestone, startDate });
    return changeStored(this.getMilestoneById(milestoneId), stored => stored, write);
  }

  updateMilestone(milestoneId: number, change: (stored: Milestone) => WorkChanges) {
    const write = (body: WorkChanges) => this.write(paths.updateMilestone, { milestoneId }, body);
    return changeStored(this.getMilestoneById(milestoneId), change, write);
  }

  updateMilestoneActual(milestoneId: number, actuals: MonthActual[]) {
    return this.write(paths.updateMilestoneActual, { milestoneId }, actuals);
  }

  deleteMilestone(milestoneId: number) {
    return this.write(paths.deleteMilestone, { milestoneId });
  }

  /** The files of the milestone itself, which belong to no month. */
  getAllMilestoneAttachments(milestoneId: number) {
    return this.read<MilestoneAttachment[]>(paths.getAllMilestoneAttachments, { milestoneId });
  }

  addMilestoneAttachment(milestoneId: number, files: Attachment[]) {
    return this.write(paths.addMilestoneAttachment, { milestoneId }, files);
  }

  async getMilestoneAttachments(milestoneId: number, month: YearMonth) {
    return (await this.page<MilestoneAttachment>(paths.getMilestoneAttachments, { milestoneId, ...month, page: 1 })).items;
  }

  postMilestoneAttachments(milestoneId: number, month: YearMonth, files: Attachment[]) {
    return this.write(paths.postMilestoneAttachments, { milestoneId, ...month }, files);
  }

  downloadMilestoneAttachment(milestoneId: number, attachmentId?: number) {
    return this.read<Attachment>(paths.downloadMilestoneAttachment, { milestoneId, attachmentId });
  }

  deleteMilestoneAttachment(milestoneId: number, attachmentId?: number) {
    return this.write(paths.deleteMilestoneAttachment, { milestoneId, attachmentId });
  }

  async getMilestoneComments(milestoneId: number, month: YearMonth) {
    return (await this.read<PagedResult<MilestoneComment> | null>(paths.getMilestoneComments, { milestoneId, ...month }))
      ?.content;
  }

  postMilestoneComment(milestoneId: number, month: YearMonth, comments: string) {
    return this.write(paths.postMilestoneComment, { milestoneId, ...month }, { comments });
  }

  replyMilestoneComment(milestoneId: number, commentId: number, replay: string) {
    return this.write(paths.replyMilestoneComment, { milestoneId, commentId }, { replay });
  }

  editMilestoneComment(milestoneId: number, commentId: number, comments: string) {
    return this.write(paths.editMilestoneComment, { milestoneId, commentId }, { comments });
  }

  editMilestoneCommentReply(milestoneId: number, commentId: number, replyId: number, replay: string) {
    return this.write(paths.editMilestoneCommentReply, { milestoneId, commentId, replyId }, { replay });
  }

  deleteMilestoneComment(milestoneId: number, commentId: number) {
    return this.write(paths.deleteMilestoneComment, { milestoneId, commentId });
  }

  deleteMilestoneCommentReply(milestoneId: number, commentId: number, replyId: number) {
    return this.write(paths.deleteMilestoneCommentReply, { milestoneId, commentId, replyId });
  }

  private async read<T>(path: string, values?: Values) {
    return withoutHoles(await this.dataAccess.noOfflineGet<T>(path, values));
  }

  /** Holes count where only the number of rows tells the end. */
  private async page<T>(path: string, values: Values & { page: number }, first: 0 | 1 = 1) {
    return withoutHoles(toPage(await this.dataAccess.noOfflineGet<PagedResult<T>>(path, values), values.page, first));
  }

  private write(path: string, ids: Values, body: object = {}) {
    return this.dataAccess.post<unknown>(path, body, ids);
  }
}
