import { TestBed } from '@angular/core/testing';
import { DataAccess } from '@core/server/data-access';
import { ContestDataService } from './contest-data.service';

const rules = [{ measureId: 7, scope: 'SELF' }];
const category = {
  contestCategoryRewardRuleList: [{ detailedContestRewardId: 1, ruleMasterData: { ruleGroupDetList: [{ rules }] } }],
};
const row = {
  rowData: { fullName: 'Revenue', metadata: { MEASURE_ID: '7' }, contestRewardData: { next: { id: 1 } } },
  contestData: { detailedContestCategoryList: [category] },
};

function trendFrom(answer: unknown) {
  const useValue = { noOfflineGet: async () => null, postToRead: async () => answer };
  TestBed.configureTestingModule({ providers: [{ provide: DataAccess, useValue }] });
  return TestBed.inject(ContestDataService).getVirtualWidget({ id: 801, pageId: 8 }, row);
}

const drawn = { id: null, name: 'Revenue', metadata: '{"type":"trend"}' };

it.each([[drawn], [JSON.stringify(drawn)]])('shows the trend that comes as %j', async answer => {
  expect(await trendFrom(answer)).toMatchObject([{ name: 'Revenue', config: { type: 'trend' }, isVirtual: true }]);
});

it.each([['Busy'], [''], [{ success: false }]])('has no trend when the server says %j', async answer => {
  await expect(trendFrom(answer)).rejects.toThrow();
});
