import { inject, Injectable } from '@angular/core';
import { everyPage, type Page, toPage } from '@core/lists/page';
import type { Attachment } from '@core/records/attachment';
import { changeStored, holdsTexts } from '@core/records/stored-record';
import type { Values } from '@core/server/address';
import { DataAccess } from '@core/server/data-access';
import { unlessArrived } from '@core/server/failure';
import type { Path } from '@core/server/path';
import { readable } from './answers.rules';
import { programPaths as paths } from './program.paths';
import type {
  Initiative,
  Milestone,
  MilestoneToCreate,
  MonthActual,
  PagedResult,
  PlanToCreate,
  Program,
  ProgramStatus,
  ProgramTemplate,
  SpentAmounts,
  Work,
  WorkChanges,
  WorkToCreate,
  YearMonth,
} from './program.records';

/** Lists count their pages from 1. */
@Injectable({ providedIn: 'root' })
export class ProgramProvider {
  private readonly dataAccess = inject(DataAccess);

  getAllPrograms(page: number, statuses: ProgramStatus[]) {
    return this.page(paths.getAllPrograms, { page, statuses });
  }

  getProgramById(programId: number) {
    return this.read(paths.getProgramById, { programId });
  }

  getProgramTemplate() {
    return this.template(paths.getProgramTemplate);
  }

  createProgram(body: PlanToCreate) {
    const isThere = this.isListed(body, page => this.getAllPrograms(page, ['DRAFT']));
    return this.dataAccess.post(paths.createProgram, body).catch(unlessArrived(isThere));
  }

  /** The record goes back whole, and what nobody has touched as it came. */
  updateProgram(programId: number, change: (stored: Program) => WorkChanges) {
    const whole = (program: Program) => ({ ...program, ...change(readable(program)), status: undefined });
    const stored = this.dataAccess.noOfflineGet(paths.getProgramById, { programId });
    return changeStored(stored, whole, body => this.dataAccess.post(paths.updateProgram, body));
  }

  deleteProgram(programId: number) {
    return this.remove(paths.deleteProgram, { programId });
  }

  publishProgram(programId: number) {
    return this.dataAccess.post(paths.publishProgram, {}, { programId });
  }

  moveProgramToDraft(programId: number) {
    return this.dataAccess.post(paths.moveProgramToDraft, {}, { programId });
  }

  getAllInitiativesOfProgram(programId: number, page: number, statuses: ProgramStatus[]) {
    return this.page(paths.getAllInitiativesOfProgram, { programId, page, statuses });
  }

  getInitiativeById(initiativeId: number) {
    return this.read(paths.getInitiativeById, { initiativeId });
  }

  getInitiativeTemplate() {
    return this.template(paths.getInitiativeTemplate);
  }

  createInitiative(body: PlanToCreate, programId: number) {
    const isThere = this.isListed(body, page => this.getAllInitiativesOfProgram(programId, page, ['DRAFT', 'CREATED']));
    return this.dataAccess.post(paths.createInitiative, body, { programId }).catch(unlessArrived(isThere));
  }

  updateInitiative(initiativeId: number, change: (stored: Initiative) => WorkChanges) {
    const write = (body: WorkChanges) => this.dataAccess.post(paths.updateInitiative, body, { initiativeId });
    return changeStored(this.getInitiativeById(initiativeId), change, write);
  }

  deleteInitiative(initiativeId: number) {
    return this.remove(paths.deleteInitiative, { initiativeId });
  }

  updateBudgetOfInitiative(initiativeId: number, change: (stored: Initiative) => SpentAmounts) {
    const write = (body: SpentAmounts) => this.dataAccess.post(paths.updateBudgetOfInitiative, body, { initiativeId });
    return changeStored(this.getInitiativeById(initiativeId), change, write);
  }

  getProgramOwners(programId: number, page: number) {
    return this.page(paths.getProgramOwners, { programId, page });
  }

  addOwnersToProgram(programId: number, ids: number[]) {
    return this.dataAccess.post(paths.addOwnersToProgram, ids, { programId });
  }

  removeProgramOwner(programId: number, employeeId: number) {
    return this.remove(paths.removeProgramOwner, { programId, employeeId });
  }

  getInitiativeOwners(initiativeId: number, page: number) {
    return this.page(paths.getInitiativeOwners, { initiativeId, page });
  }

  addOwnersToInitiative(initiativeId: number, ids: number[]) {
    return this.dataAccess.post(paths.addOwnersToInitiative, ids, { initiativeId });
  }

  removeInitiativeOwner(initiativeId: number, employeeId: number) {
    return this.remove(paths.removeInitiativeOwner, { initiativeId, employeeId });
  }

  getInitiativeMembers(initiativeId: number, page: number) {
    return this.page(paths.getInitiativeMembers, { initiativeId, page });
  }

  addMembersToInitiative(initiativeId: number, ids: number[]) {
    return this.dataAccess.post(paths.addMembersToInitiative, ids, { initiativeId });
  }

  removeInitiativeMember(initiativeId: number, employeeId: number) {
    return this.remove(paths.removeInitiativeMember, { initiativeId, employeeId });
  }

  /** This one counts from 0. */
  searchEmployee(searchKey: string, page: number) {
    return this.page(paths.searchEmployee, { searchKey, page }, 0);
  }

  getAllMilestones(initiativeId: number, page: number, statuses: ProgramStatus[]) {
    return this.page(paths.getAllMilestones, { initiativeId, page, statuses });
  }

  getMilestoneById(milestoneId: number) {
    return this.read(paths.getMilestoneById, { milestoneId });
  }

  getMilestoneTemplate() {
    return this.template(paths.getMilestoneTemplate);
  }

  createMilestone(body: MilestoneToCreate, initiativeId: number) {
    const isThere = this.isListed(body, page => this.getAllMilestones(initiativeId, page, ['DRAFT', 'CREATED']));
    return this.dataAccess.post(paths.createMilestone, body, { initiativeId }).catch(unlessArrived(isThere));
  }

  /** It goes back as it came. */
  startMilestone(milestoneId: number, startDate: string) {
    const write = (milestone: Milestone) =>
      this.dataAccess.post(paths.startMilestone, { milestone, startDate }, { milestoneId });
    return changeStored(this.dataAccess.noOfflineGet(paths.getMilestoneById, { milestoneId }), stored => stored, write);
  }

  updateMilestone(milestoneId: number, change: (stored: Milestone) => WorkChanges) {
    const write = (body: WorkChanges) => this.dataAccess.post(paths.updateMilestone, body, { milestoneId });
    return changeStored(this.getMilestoneById(milestoneId), change, write);
  }

  updateMilestoneActual(milestoneId: number, actuals: MonthActual[]) {
    return this.dataAccess.post(paths.updateMilestoneActual, actuals, { milestoneId });
  }

  deleteMilestone(milestoneId: number) {
    return this.remove(paths.deleteMilestone, { milestoneId });
  }

  /** The files of the milestone itself, which belong to no month. */
  async getAllMilestoneAttachments(milestoneId: number) {
    const answer = await this.read(paths.getAllMilestoneAttachments, { milestoneId });
    return Array.isArray(answer) ? answer : answer?.content;
  }

  addMilestoneAttachment(milestoneId: number, files: Attachment[]) {
    return this.dataAccess.post(paths.addMilestoneAttachment, files, { milestoneId });
  }

  async getMilestoneAttachments(milestoneId: number, month: YearMonth) {
    return (await this.read(paths.getMilestoneAttachments, { milestoneId, ...month, page: 1 }))?.content;
  }

  postMilestoneAttachments(milestoneId: number, month: YearMonth, files: Attachment[]) {
    return this.dataAccess.post(paths.postMilestoneAttachments, files, { milestoneId, ...month });
  }

  downloadMilestoneAttachment(milestoneId: number, attachmentId?: number) {
    return this.read(paths.downloadMilestoneAttachment, { milestoneId, attachmentId });
  }

  deleteMilestoneAttachment(milestoneId: number, attachmentId?: number) {
    return this.remove(paths.deleteMilestoneAttachment, { milestoneId, attachmentId });
  }

  async getMilestoneComments(milestoneId: number, month: YearMonth) {
    return (await this.read(paths.getMilestoneComments, { milestoneId, ...month }))?.content;
  }

  postMilestoneComment(milestoneId: number, month: YearMonth, comments: string) {
    return this.dataAccess.post(paths.postMilestoneComment, { comments }, { milestoneId, ...month });
  }

  replyMilestoneComment(milestoneId: number, commentId: number, replay: string) {
    return this.dataAccess.post(paths.replyMilestoneComment, { replay }, { milestoneId, commentId });
  }

  editMilestoneComment(milestoneId: number, commentId: number, comments: string) {
    return this.dataAccess.post(paths.editMilestoneComment, { comments }, { milestoneId, commentId });
  }

  editMilestoneCommentReply(milestoneId: number, commentId: number, replyId: number, replay: string) {
    return this.dataAccess.post(paths.editMilestoneCommentReply, { replay }, { milestoneId, commentId, replyId });
  }

  deleteMilestoneComment(milestoneId: number, commentId: number) {
    return this.remove(paths.deleteMilestoneComment, { milestoneId, commentId });
  }

  deleteMilestoneCommentReply(milestoneId: number, commentId: number, replyId: number) {
    return this.remove(paths.deleteMilestoneCommentReply, { milestoneId, commentId, replyId });
  }

  private isListed(sent: WorkToCreate, list: (page: number) => Promise<Page<Work>>) {
    const { name, description, plannedStartDate, plannedEndDate } = sent;
    const texts = { name, description, plannedStartDate, plannedEndDate };
    return async () => (await everyPage(page => list(page + 1))).some(work => holdsTexts(work, texts));
  }

  private remove(path: Path, values: Values) {
    return this.dataAccess.post(path, {}, values);
  }

  private async read<T>(path: Path<T>, values?: Values) {
    return readable(await this.dataAccess.noOfflineGet(path, values));
  }

  private async template(path: Path<ProgramTemplate>) {
    return readable(await this.dataAccess.getRecord(path));
  }

  /** Holes count where only the number of rows tells the end. */
  private async page<T>(path: Path<PagedResult<T>>, values: Values & { page: number }, first: 0 | 1 = 1) {
    return readable(toPage(await this.dataAccess.noOfflineGet(path, values), values.page, first));
  }
}
