import { readTheSame } from '@core/values/likeness';
import type { DashboardMeta, PageErrorData } from '../data/dashboard.records';
import { getDataInMilliSec } from '../data/date-utils';
import { sortByProp } from '../data/layout.rules';
import type { pageSection } from '../data/section.records';
import { lacksData } from '../data/section.rules';

/** What is fetched although it has not changed: all dashboards, or one alone. */
export type Refresh = 'all' | number;

interface DashboardChanges {
  insert: DashboardMeta[];
  update: DashboardMeta[];
  delete: number[];
}

/** What it takes to bring the stored dashboards up to those of the server. */
export function getModifiedDashboards(stored: DashboardMeta[], listed: DashboardMeta[], refresh?: Refresh): DashboardChanges {
  if (typeof refresh === 'number') return { insert: [], update: listed.filter(({ id }) => id === refresh), delete: [] };
  const copyOf = ({ id }: DashboardMeta) => stored.find(copy => copy.id === id);
  return {
    insert: listed.filter(dashboard => !copyOf(dashboard)),
    update: listed.filter(dashboard => {
      const copy = copyOf(dashboard);
      return copy && (refresh === 'all' || isOutdated(copy, dashboard));
    }),
    delete: stored.map(({ id }) => id).filter(id => !listed.some(dashboard => dashboard.id === id)),
  };
}

function isOutdated(copy: DashboardMeta, dashboard: DashboardMeta): boolean {
  const differs = (version: 'dataVersion' | 'metaDataVersion') =>
    getDataInMilliSec(copy[version]) !== getDataInMilliSec(dashboard[version]);
  const isNewer = !!dashboard.metaDataVersion && (differs('dataVersion') || differs('metaDataVersion'));
  return isNewer || !!copy.missing?.length || copy.sectionCount !== sectionIdsOf(dashboard).length;
}

/** What to fetch of it. Where only a few have failed to arrive, the others need not come again. */
export const sectionsToFetch = (dashboard: DashboardMeta, copy: DashboardMeta | undefined) =>
  copy?.missing?.length && readTheSame(versionsOf(copy), versionsOf(dashboard)) ? copy.missing : sectionIdsOf(dashboard);

/** Tells the short form of the server's list anything new? */
export const isUnchanged = (known: DashboardMeta[], short: DashboardMeta[]) =>
  !short.length || readTheSame(known.map(versionsOf), short.map(versionsOf));

const versionsOf = (dashboard: DashboardMeta) => [
  dashboard.id,
  getDataInMilliSec(dashboard.dataVersion),
  getDataInMilliSec(dashboard.metaDataVersion),
  sectionIdsOf(dashboard),
];

export const sectionIdsOf = (dashboard: DashboardMeta | undefined) => (dashboard?.sections ?? []).map(({ id }) => id);

/** The tabs: insights are pages for the hub. */
export const getOnlyDashboards = (list: DashboardMeta[]) =>
  sortByProp(list, 'displayOrder').filter(({ pageType }) => pageType !== 'INSIGHT');

/** A copy of which half or more came without data is worth fetching again. */
export const isMostlyEmpty = (sections: pageSection[]) => sections.filter(lacksData).length >= Math.ceil(sections.length / 2);

export const errorsOf = (checked: PageErrorData | PageErrorData[] | undefined, dashboardId: number) =>
  Array.isArray(checked) ? checked.find(({ pageId }) => pageId === dashboardId) : checked;
