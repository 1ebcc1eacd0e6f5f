import type { Program, ProgramStatus, Work } from '../program.records';

export const running: ProgramStatus[] = ['CREATED', 'INPROGRESS'];
export const listed: ProgramStatus[] = [...running, 'COMPLETED'];

/** Drafts are for administrators, who have to find them to publish them. */
export const withDrafts = (statuses: ProgramStatus[], isAdmin?: boolean): ProgramStatus[] =>
  isAdmin ? ['DRAFT', ...statuses] : statuses;

/** Text key of why somebody cannot open a program. */
export function refusalOf({ isPartOfProgram, canViewProgram }: Partial<Program>, isAdmin = false): string | undefined {
  if (isAdmin || (isPartOfProgram && canViewProgram)) return undefined;
  return isPartOfProgram ? 'programBeingUpdatedMsg' : 'notPartOfProgramMsg';
}

/** A running program is measured by today's plan, a completed one by its whole plan. Without a plan there is no progress. */
export function figuresOf(program: Partial<Program>, isHistory: boolean) {
  const planned = (isHistory ? program.overallPlanned : program.currentPlanned) ?? 0;
  const actual = (isHistory ? program.overallActual : program.currentActual) ?? 0;
  return {
    planned,
    actual,
    progress: planned ? Math.round((actual / planned) * 100) : 0,
    remaining: isHistory ? Math.round(planned - actual) : Number((100 - actual).toPrecision(12)),
  };
}

const colours: Record<ProgramStatus, string> = {
  DRAFT: 'text-danger',
  CREATED: 'text-danger',
  INPROGRESS: 'text-warning',
  PAUSED: 'text-danger',
  STOPPED: 'text-danger',
  DELETED: 'text-danger',
  COMPLETED: 'text-success',
};

export const getProgressClass = (status: ProgramStatus): string => colours[status] ?? '';

export function statusOf({ status, actualStartDate, actualEndDate }: Partial<Work>): ProgramStatus {
  if (status) return status;
  if (actualEndDate) return 'COMPLETED';
  return actualStartDate ? 'INPROGRESS' : 'CREATED';
}
