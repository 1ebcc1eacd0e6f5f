export const coachinPaths = {
  submit: '/v1/mobileApp/coachIn/triggerCoachin',
  employees: '/v1/mobileApp/coachIn/employeeList',
  ofThread: '/v1/mobileApp/coachIn/loadCoachIn/:threadId',
  history: '/v1/mobileApp/coachIn/fetchCoachInByEmployeeIds',
  points: '/v1/hub/coachIn/loadCoachInPoints',
  details: '/v1/mobileApp/coachIn/loadCoachInById/:coachInId',
  invitees: '/v1/mobileApp/coachIn/getInvitees/:coachInId',
  response: '/v1/mobileApp/coachIn/saveInviteeResponse/:coachInId/:action/:kind',
} as const;
