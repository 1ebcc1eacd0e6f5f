import { knowTypes, todoTypes as types } from '@core/records/type-codes';
import { inARow } from '@core/texts/language';
import type { CardTables } from '@ui/cards/card-rows';

export const skillCards: CardTables = {
  know: [
    {
      codes: [knowTypes.CAREER_SKILLS_INFO],
      head: (thread, { text }) => ({
        message: text('skillsApproved', { skills: inARow((thread.description ?? '').split(',')) }),
        person: thread.subEmployee,
        date: thread.createdOn,
        ids: { avatar: `careerSkillsInfoHrIcon_${thread.groupThreadId}` },
      }),
      tile: (_, { text }) => ({ picture: 'assets/imgs/btn-imgs/Skills.svg', text: text('seeMySkills') }),
      open: () => ({ page: 'SkillsAssessPage' }),
      small: true,
    },
  ],
  todo: [
    {
      codes: [types.CAREER_SKILLS_TODO],
      message: ({ subEmployee }, { text }) =>
        subEmployee?.displayName
          ? text('verifyAndApproveSkills', { emp: subEmployee.displayName })
          : text('verifyAndApproveSkillsOfTeam'),
      action: (_, { text }) => text('careerSkillsTodoBody'),
      person: task => task.subEmployee,
      icon: 'assets/imgs/btn-imgs/Skills.svg',
      open: () => ({ page: 'MyApprovalsPage' }),
      offline: true,
    },
    {
      codes: [types.CAREER_SKILLS_REFER_BACK],
      message: (_, { text }) => text('referBackTitle'),
      action: (_, { text }) => text('referBackBody'),
      person: task => task.subEmployee,
      icon: 'assets/imgs/btn-imgs/Skills.svg',
      open: () => ({ page: 'SkillsAssessPage' }),
      offline: true,
    },
    {
      codes: [types.CAREER_MI_REFRESH_TODO],
      message: (_, { text }) => text('newSkillsIdentified'),
      action: (_, { text }) => text('goToMySkills'),
      person: task => ({ displayName: task.employee?.displayName, imageUrl: task.subEmployee?.imageUrl }),
      icon: 'assets/imgs/sp-icons/recommend-successors.svg',
      open: () => ({ page: 'SkillsAssessPage' }),
    },
  ],
};
