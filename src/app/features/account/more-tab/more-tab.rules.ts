import type { Target } from '@core/navigation/page-register';

/** An area of the app without a tab of its own. */
export type Area = Target & {
  /** Text key. */
  label: string;
  icon: string;
  /** What the analytics call a tap. */
  report?: string;
  /** The translation variant may have its own word. */
  hasVariant?: boolean;
};

export function areas(can: (operation: string) => boolean): Area[] {
  const leads = can('MY_TEAM');
  const all: (Area & { isShown?: boolean })[] = [
    { label: 'task', icon: 'checkbox-outline', page: 'TaskManagementHub', report: 'Tap_Tasks' },
    { label: 'dashboard', icon: 'bar-chart-outline', page: 'DashboardPage', report: 'Tap_Dashboard' },
    { label: 'Decks', icon: 'albums-outline', page: 'DecksPage', report: 'Tap_Decks' },
    { label: 'pointHistory', icon: 'time-outline', page: 'PointHistoryPagePage' },
    { label: 'rewards', icon: 'gift-outline', page: 'RewardsModulePage' },
    {
      label: 'missionBoard',
      hasVariant: true,
      icon: 'rocket-outline',
      page: 'MissionMenuPage',
      isShown: can('MISSION_USER') || can('MISSION_ADMIN'),
    },
    { label: 'myTeam', icon: 'people-outline', page: 'MyTeamPage', isShown: leads },
    {
      label: 'programManagement',
      icon: 'layers-outline',
      page: 'AllProgramsPage',
      params: { isAdmin: can('PROGRAM_ADMIN') },
    },
    { label: 'SuccessionPlanning', icon: 'git-branch-outline', page: 'CriticalPositionsPage', isShown: leads },
    { label: 'explore', icon: 'compass-outline', page: 'ExplorePage' },
  ];
  return all.filter(({ isShown = true }) => isShown);
}
