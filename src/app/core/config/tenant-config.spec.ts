import { TenantConfig } from './tenant-config';

it('gives the setting of the tenant, else its default, else the code itself', () => {
  const config = new TenantConfig();
  expect([config.get('DATE_FORMAT'), config.get('YTD'), config.get('YTD', true), config.get('')]).toEqual([
    'MMM YY',
    'ytd',
    undefined,
    undefined,
  ]);
  config.init({
    tenantConfigDataList: [
      { key: 'DATE_FORMAT', value: 'MMM DD, YYYY' },
      { key: 'YTD', value: 'Year so far' },
    ],
  });
  expect([config.get('DATE_FORMAT'), config.get('YTD'), config.get('ytd')]).toEqual([
    'MMM DD, YYYY',
    'Year so far',
    'Year so far',
  ]);
  config.init({ tenantConfigDataList: [] });
  expect(config.get('DATE_FORMAT')).toBe('MMM YY');
});
