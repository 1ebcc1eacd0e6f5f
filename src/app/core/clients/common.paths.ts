export const commonPaths = {
  languages: '/v1/mobileApp/languages',
  language: '/v1/mobileApp/language',
  userGroups: '/v1/mobileApp/userGroups',
  mySubordinates: '/v1/mobileApp/mySubordinates',
  coachInTemplate: '/v1/mobileApp/template/coachIn',
  callLogTemplate: '/v1/mobileApp/template/callLog',
  meetingLogTemplate: '/v1/mobileApp/template/meetingLog',
  linkPreview: '/v1/mobileApp/linkPreview',
  interested: '/v1/mobileApp/interested',
  kudosConfig: '/v1/mobileApp/kudos/config',
  overallScore: '/v1/mobileApp/scorecard/overallScore',
  annualScore: '/v1/hub/employeeAnnualScore',
} as const;
