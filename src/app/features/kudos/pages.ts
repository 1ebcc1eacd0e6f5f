const history = () => import('./rewards/rewards-history.page').then(m => m.RewardsHistoryPage);
const redeem = () => import('./rewards/redeem-points.page').then(m => m.RedeemPointsPage);

export const kudosPages = {
  KudosSelectTypePage: () => import('./give/kudos-select-type.page').then(m => m.KudosSelectTypePage),
  ChooseRecipientPage: () => import('./give/choose-recipient.page').then(m => m.ChooseRecipientPage),
  ChooseAudiencePage: () => import('./give/choose-audience.page').then(m => m.ChooseAudiencePage),
  ChooseBadgePage: () => import('./give/choose-badge.page').then(m => m.ChooseBadgePage),
  KudosPostPage: () => import('./give/kudos-post.page').then(m => m.KudosPostPage),

  RewardsModulePage: () => import('./rewards/rewards-module.page').then(m => m.RewardsModulePage),
  RewardsHistoryPage: history,
  RewardsHistory: history,
  RedeemPointsPage: redeem,
  RedeemPoints: redeem,
  RewardOrgValuePage: () => import('./rewards/reward-org-value.page').then(m => m.RewardOrgValuePage),
  RewardsSlidesPage: () => import('./rewards/rewards-slides.page').then(m => m.RewardsSlidesPage),
  RewardsColorPage: () => import('./rewards/rewards-color.page').then(m => m.RewardsColorPage),
  ViewRewardCard: () => import('./rewards/view-reward-card.page').then(m => m.ViewRewardCard),
  FilterRewards: () => import('./rewards/filter-rewards.page').then(m => m.FilterRewards),
  ViewAllReviews: () => import('./rewards/view-all-reviews.page').then(m => m.ViewAllReviews),
  RewardsListPage: () => import('./rewards/rewards-list.page').then(m => m.RewardsListPage),
};

type Names = typeof kudosPages;
declare module '@core/navigation/page-register' {
  interface PageNames extends Names {}
}
