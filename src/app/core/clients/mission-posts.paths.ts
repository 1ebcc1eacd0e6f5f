export const missionPostPaths = {
  kudos: '/v1/mission/:missionId/kudos',
  announcement: '/v1/mission/:missionId/announcement',
} as const;
