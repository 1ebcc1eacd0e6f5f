import { uniqueBy } from '@core/values/lists';
import { dateFormat } from '../../data/date-utils';
import type { Answer, Measure, pageSection } from '../../data/section.records';
import { answerOf, componentsOf, kindOf, rangeAnswers, readComponent, readConfig } from '../../data/section.rules';

const ownAnswers = (section: pageSection) => componentsOf(section).flatMap(({ content }) => content ?? []);

/** Where the figures come from, each source once. */
export function cubeSummary(section: pageSection): string {
  const sources = ({ cubeSummary }: Answer) => Object.entries(cubeSummary ?? {});
  if (kindOf(section) === 'period') return rangeAnswers(section).flatMap(sources)[0]?.[1] ?? '';
  const all = (section.content ? [section.content] : ownAnswers(section)).flatMap(sources);
  return uniqueBy(all, ([key]) => key)
    .map(([, text]) => text)
    .join(' | ');
}

/**
 * The designer's note. In each of its parts between "|", a token such as "#M7" becomes the name of that measure, and
 * "@last_updated" and "@updated_by" tell of its data. What is not known stays as written.
 */
function getNoteSummary(section: pageSection, measures: Map<number, Measure>): string {
  const note = String(readConfig(section).note ?? '');
  const token = /#(\w\d*)/;
  const answers = [section.content, answerOf(section, 'ytd'), ...ownAnswers(section)].flatMap(answer => answer ?? []);
  if (!answers.length || !token.test(note)) return note;

  const nameOf = (key: string) => {
    const component = componentsOf(section).find(({ measureId }) => `M${measureId}` === key);
    const measure = component && measures.get(component.measureId);
    return readComponent(component).name || (measure && (measure.measureDisplayName || measure.name || 'N/A'));
  };
  const fill = (part: string) => {
    const key = token.exec(part)?.[1];
    if (!key) return part;
    const updated = answers.map(answer => answer.lastUpdatedDateVersion?.[key]).find(Boolean);
    const author = answers.map(answer => answer.updatedBy?.[key]).find(Boolean);
    return part
      .replace(token, mark => nameOf(key) ?? mark)
      .replace('@last_updated', mark => dateFormat(updated) || mark)
      .replace('@updated_by', mark => author ?? mark);
  };
  return note
    .split('|')
    .map(part => fill(part.trim()))
    .join(' | ');
}

/** What stands under a widget: its note or its sources, as the designer chose, and its description. */
export function notesOf(section: pageSection, measures: Map<number, Measure>): string[] {
  const { noteType, description } = readConfig(section);
  const note = !noteType || noteType === 'custom' ? getNoteSummary(section, measures) : '';
  return [noteType === 'cubeSummary' ? cubeSummary(section) : note, description ?? ''].filter(Boolean);
}
