import { isTeamContest } from '../../contests/contest.records';
import type { pageSection } from '../../data/section.records';
import { kindOf, readConfig } from '../../data/section.rules';
import { identifyType } from '../widget.rules';

export const isImage = (section: pageSection) => identifyType(section) === 'custom' && readConfig(section).type === 'image';

export function enableExport(section: pageSection): boolean {
  if (isTeamContest(section)) return true;
  if (readConfig(section).export?.enable === false) return false;
  if (isImage(section)) return !!readConfig(section).imageUrl;
  return ['chart', 'grid', 'oner', 'scorecard', 'transactional'].includes(identifyType(section));
}

/** What moves, or comes from another host, or goes on for pages gives no true picture. */
export const hidesAnnotation = (section: pageSection) =>
  isTeamContest(section) || ['map', 'transactional', 'custom'].includes(identifyType(section));

/** The axes that can be made logarithmic. */
export function scalableAxes(section: pageSection): ('xAxis' | 'yAxis')[] {
  if (identifyType(section) !== 'chart') return [];
  if (['scatter', 'bubble'].includes(kindOf(section))) return ['xAxis', 'yAxis'];
  const hasValueAxis = ['column', 'bar', 'line', 'spline', 'area'].includes(section.chartType ?? '');
  return hasValueAxis && !['projectManagement', 'map'].includes(kindOf(section)) ? ['yAxis'] : [];
}
