import type { HubQuickFilter } from '@core/records/hub';

export type FilterSetting = 'all' | 'pinned' | 'important' | 'unReadCards';

export const filterSettings: { value: FilterSetting; text: string }[] = [
  { value: 'all', text: 'filterAll' },
  { value: 'pinned', text: 'filterPinned' },
  { value: 'important', text: 'filterImportant' },
  { value: 'unReadCards', text: 'filterUnread' },
];

/** What a setting does not speak of is left out, not sent as false. */
export const formFilterPayload = (setting: FilterSetting, page: number): HubQuickFilter => ({
  readCards: setting !== 'unReadCards',
  unReadCards: true,
  ...(setting === 'pinned' && { pinned: true }),
  ...(setting === 'important' && { important: true }),
  page,
});

/** Text for a list in which the setting leaves nothing. */
export const nothingLeft: Record<FilterSetting, string> = {
  all: 'noDataAvailableForNow',
  pinned: 'noPinnedCardsAvailableForNow',
  important: 'noImportantCardsAvailableForNow',
  unReadCards: 'noUnreadCardsAvailableForNow',
};
