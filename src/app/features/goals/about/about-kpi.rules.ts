import { plainText } from '@core/display/display.rules';
import { showFigure } from '@ui/text/figure';
import type { KpiInfo } from '../goal.records';

interface Fact {
  /** Text key. */
  label: string;
  lines: string[];
  /** Of the label, and of each line. */
  ids: [label: string, line?: string];
}

type Told = string | number | null | undefined;

/** What has no value is left out. */
function fact(label: string, told: Told | Told[], labelId: string, lineId?: string): Fact[] {
  const lines = [told]
    .flat()
    .map(line => plainText(String(line ?? '')))
    .filter(Boolean);
  return lines.length ? [{ label, lines, ids: [labelId, lineId] }] : [];
}

type Translate = (key: string) => string;

/** What a KPI is, and where it stands. */
export function factsOf(kpi: KpiInfo, persName: string | undefined, translate: Translate): Fact[] {
  const places = kpi.perspectiveList ?? [];
  const named = places.filter(({ id }) => String(id) === String(kpi.perspectiveId)).map(({ name }) => name);
  return [
    ...fact('kpiVisibility', translate(kpi.privateKpi ? 'private' : 'public'), 'aboutKpiTypeLbl', 'aboutKpiTypeTxt'),
    ...fact('weightage', showFigure(kpi.weightage), 'aboutKpiKpiWeightageLbl', 'aboutKpiKpiWeightageTxt'),
    ...fact('persName', persName, 'aboutKpiPersonNameLbl', 'aboutKpiPersonNameTxt'),
    ...fact('groupKpi', kpi.groupName, 'aboutKpiGroupNameLbl', 'aboutKpiGroupNameTxt'),
    ...fact('kpiGroup', kpi.kpiGroup, 'aboutKpiGroupLbl', 'aboutKpiGroupNameTxt'),
    ...fact('parentGroup', kpi.parentGroup, 'aboutKpiParentGroupLbl', 'aboutKpiParentGroupTxt'),
    ...fact('primaryPers', kpi.primaryStrategy, 'aboutKpiPrimaryStratergyLbl', 'aboutKpiPrimaryStratergyTxt'),
    ...fact('supportingPers', kpi.secondaryStrategy, 'aboutKpiSecStratergyLbl', 'aboutKpiSecyStratergyTxt'),
    ...fact('originalTarget', showFigure(kpi.originalTarget), 'aboutKpiOrgTargetLbl', 'aboutKpiTargetTxt'),
    ...fact('masterScale', kpi.masterScaleName, 'aboutKpiMasterScaleLbl', 'aboutKpiTargetTxt'),
    ...fact('achievementType', kpi.achievementType, 'aboutKpiAchievementTypeLbl', 'aboutKpiTargetTxt'),
    ...fact('calculationMethod', kpi.calculationMethod, 'aboutKpiCalculationMethodLbl', 'aboutKpiTargetTxt'),
    ...fact('basisOfScoring', kpi.basisOfScoring, 'aboutKpBasisOfScoring', 'aboutKpBasisOfScoring'),
    ...fact('persName', persName ? [] : named.length ? named : kpi.perspectiveName, 'aboutKpiGroupNameLbl'),
  ];
}

/** How often it is measured, and how its periods make the whole. */
export function timingOf(kpi: KpiInfo, translate: Translate): Fact[] {
  const frequency = kpi.frequencyList?.find(({ key }) => key === kpi.frequencyKey)?.name ?? kpi.frequencyKey;
  const calculation = kpi.targetAddsUp
    ? fact('calculationType', translate('summation'), 'aboutKpisummationLbl', 'aboutKpiSummationTxt')
    : fact('calculationType', translate('constant'), 'aboutKpiConstantLbl', 'aboutKpiConstantTxt');
  return [
    ...fact('periodOfUpdates', frequency && translate(frequency), 'aboutKpiFrequrncyLbl', 'aboutKpiFrequrncyTxt'),
    ...(kpi.targetDataList?.length ? calculation : []),
  ];
}

/** The levels that are shown, each with its place among all. */
export const levelsOf = ({ scaleData, isTextKpi }: KpiInfo) =>
  (scaleData ?? [])
    .map((level, place) => ({ ...level, place, shown: isTextKpi ? level.textTarget : showFigure(level.value) }))
    .filter(({ hideLevel }) => !hideLevel);
