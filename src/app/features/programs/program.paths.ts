const base = '/v1/mobileApp/programManagement';
const program = 'programId/:programId';
const initiative = 'initiativeId/:initiativeId';
const employee = 'employeeId/:employeeId';
const milestone = 'milestoneId/:milestoneId';
const month = `${milestone}/year/:year/month/:month`;
const attachment = `${milestone}/attachmentId/:attachmentId`;
const comment = `${milestone}/commentId/:commentId`;
const reply = `${comment}/replyId/:replyId`;

export const programPaths = {
  getAllPrograms: `${base}/getAllPrograms`,
  getProgramTemplate: `${base}/getProgramTemplate`,
  createProgram: `${base}/createProgram`,
  updateProgram: `${base}/updateProgram`,
  getProgramById: `${base}/getProgramById/${program}`,
  deleteProgram: `${base}/deleteProgram/${program}`,
  publishProgram: `${base}/publishProgram/${program}`,
  moveProgramToDraft: `${base}/moveProgramToDraft/${program}`,
  getProgramOwners: `${base}/getProgramOwners/${program}`,
  addOwnersToProgram: `${base}/addOwnersToProgram/${program}`,
  removeProgramOwner: `${base}/removeProgramOwner/${program}/${employee}`,

  getInitiativeTemplate: `${base}/getInitiativeTemplate`,
  getAllInitiativesOfProgram: `${base}/getAllInitiativesOfProgram/${program}`,
  createInitiative: `${base}/createInitiative/${program}`,
  getInitiativeById: `${base}/getInitiativeById/${initiative}`,
  updateInitiative: `${base}/updateInitiative/${initiative}`,
  deleteInitiative: `${base}/deleteInitiative/${initiative}`,
  updateBudgetOfInitiative: `${base}/updateBudgetOfInitiative/${initiative}`,
  getInitiativeOwners: `${base}/getInitiativeOwners/${initiative}`,
  getInitiativeMembers: `${base}/getInitiativeMembers/${initiative}`,
  addOwnersToInitiative: `${base}/addOwnersToInitiative/${initiative}`,
  addMembersToInitiative: `${base}/addMembersToInitiative/${initiative}`,
  removeInitiativeOwner: `${base}/removeInitiativeOwner/${initiative}/${employee}`,
  removeInitiativeMember: `${base}/removeInitiativeMember/${initiative}/${employee}`,

  getMilestoneTemplate: `${base}/getMilestoneTemplate`,
  getAllMilestones: `${base}/getAllMilestones/${initiative}`,
  createMilestone: `${base}/createMilestone/${initiative}`,
  getMilestoneById: `${base}/getMilestoneById/${milestone}`,
  startMilestone: `${base}/startMilestone/${milestone}`,
  updateMilestone: `${base}/updateMilestone/${milestone}`,
  updateMilestoneActual: `${base}/updateMilestoneActual/${milestone}`,
  deleteMilestone: `${base}/deleteMilestone/${milestone}`,

  getAllMilestoneAttachments: `${base}/getAllMilestoneAttachments/${milestone}`,
  addMilestoneAttachment: `${base}/addMilestoneAttachment/${milestone}`,
  getMilestoneAttachments: `${base}/getMilestoneAttachments/${month}`,
  postMilestoneAttachments: `${base}/postMilestoneAttachments/${month}`,
  downloadMilestoneAttachment: `${base}/downloadMilestoneAttachment/${attachment}`,
  deleteMilestoneAttachment: `${base}/deleteMilestoneAttachment/${attachment}`,

  getMilestoneComments: `${base}/getMilestoneComments/${month}`,
  postMilestoneComment: `${base}/postMilestoneComment/${month}`,
  replyMilestoneComment: `${base}/replyMilestoneComment/${comment}`,
  editMilestoneComment: `${base}/editMilestoneComment/${comment}`,
  deleteMilestoneComment: `${base}/deleteMilestoneComment/${comment}`,
  editMilestoneCommentReply: `${base}/editMilestoneCommentReply/${reply}`,
  deleteMilestoneCommentReply: `${base}/deleteMilestoneCommentReply/${reply}`,

  searchEmployee: '/v1/hub/announcement/searchEmployee',
} as const;
