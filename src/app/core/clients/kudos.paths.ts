export const kudosPaths = {
  ofThread: '/v1/mobileApp/kudos/loadKudosByThreadId/:threadId',
  recipients: '/v1/mobileApp/kudos/kudosEmployees/:kudosId',
} as const;
