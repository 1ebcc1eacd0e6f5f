import type { CompetencyOperations } from '@core/clients/competency.operations';
import type { InvitationStatus, Invitee } from '@core/records/feedback';

export type Invitations = CompetencyOperations['getInviteeDetails'][0];

/** The questionnaire puts so many colleagues side by side. */
const mostAtOnce = 3;

export const isAccepted = ({ status }: Invitee) => status === 'RESPONSE_CREATED';

export const stillToAnswer = (invitees: Invitee[]) =>
  invitees.filter(one => one.status === 'INVITATION_SENT' || isAccepted(one));

export const withStatus = (rows: Invitee[], employeeId: number, status: InvitationStatus): Invitee[] =>
  rows.map(row => (row.employeeId === employeeId ? { ...row, status } : row));

export function selectionProblem(count: number): string | undefined {
  if (!count) return 'selectEmployee';
  return count > mostAtOnce ? 'notMoreThanThreeEmp' : undefined;
}
