import type { InsightPage, InsightSection } from '../../src/app/features/analytics/insights/insight.records';
import { pdf } from '../shared/pdf';
import type { SamplePerson } from '../shared/people';
import { day } from '../shared/time';
import type { World } from '../shared/world';
import { analytics, type PublishedDashboard } from './analytics.state';
import { answer } from './answers';
import { levels, measures } from './cube';
import { decks, type StoredDeck } from './decks.state';
import { sendInsight } from './insights.state';
import type { Widget } from './widgets';

export function seedAnalytics(world: World) {
  seedDecks(world);
  seedInsights(world);
}

function seedDecks(world: World) {
  const library = decks(world);
  const addPdf = (deck: StoredDeck, name: string, readers: number) => {
    const file = library.addFile(deck, name, 'pdf', pdf([name, 'Harbour & Vale']));
    Object.assign(file, {
      views: world.people.filter(one => library.maySee(one, deck)).slice(0, readers),
      downloadCount: readers,
    });
  };

  const handbook = library.create({ name: 'Handbook', description: 'How we work together.', includeAllUsers: true });
  addPdf(handbook, 'Welcome to Harbour & Vale', 14);
  addPdf(handbook, 'Code of conduct', 9);
  const travel = library.create({ name: 'Travel', parent: handbook });
  addPdf(travel, 'Travel policy', 5);
  library.addFile(library.create({ name: 'Forms', parent: travel }), 'Expenses', 'csv', Buffer.from('Day,Purpose,Amount\n'));

  const meetings = library.create({ name: 'All-hands meetings', includeAllUsers: true });
  addPdf(meetings, 'Results of the quarter', 11);

  const leaders = world.people.filter(({ operations }) => operations.includes('MY_TEAM'));
  const board = library.create({ name: 'Leadership', users: leaders.map(person => ({ id: world.newId(), person })) });
  addPdf(board, 'Plan for next year', 3);
}

/** A page of their own for these people. What is sent of it is a picture of the day, which can be opened further. */
function insightPage(world: World, id: number, people: SamplePerson[], widgets: Widget[]) {
  const isFor = (person: SamplePerson) => people.includes(person);
  return analytics(world).publish({ id, name: widgets[0].name, pageType: 'INSIGHT', isFor, widgets });
}

function snapshotOf(
  world: World,
  { id, widgets }: PublishedDashboard,
  header: string,
  actions: string[],
  text?: string,
): InsightPage {
  const request = { filter: { timeFilter: { range: 'L12M' }, dimensionFilter: [] } };
  const card = (place: number, cardType: string, label: string): InsightSection => ({
    id: 100 * id + place,
    metadata: JSON.stringify({ cardType, dateSummary: true, date_summary: { enable: false } }),
    labels: [{ label: encodeURIComponent(label) }],
  });
  return {
    id,
    metadata: JSON.stringify({ profileType: 'DEFAULT', actions: actions.map(actionType => ({ actionType, enabled: true })) }),
    sections: [
      card(90, 'headerCard', header),
      ...(text ? [card(91, 'infoCard', text)] : []),
      ...widgets.map(widget => answer(widget, request, analytics(world).dataDay)),
    ],
  };
}

function seedInsights(world: World) {
  const { employee, manager, hr } = world.signIns;
  const salesPage = insightPage(
    world,
    10,
    [employee, manager],
    [
      {
        name: 'Revenue by region',
        measures: [{ measure: measures.revenue, ssc: 1 }],
        by: levels.region,
        drill: [levels.country],
      },
    ],
  );
  const sales = () =>
    snapshotOf(
      world,
      salesPage,
      '<b>Twelve months of sales</b>: where we stand',
      ['kudos', 'coachin'],
      '<p>Thank those who made it happen, and help where a region is behind.</p>',
    );
  const poll = {
    question: 'What would help you most next quarter?',
    options: ['More leads', 'Product training', 'Faster quotes'],
  };
  world.earlier(2 * day, () => sendInsight(world, [employee, manager], { page: sales, poll }, { postType: 'SHARED' }));

  const hiringPage = insightPage(
    world,
    11,
    [hr],
    [
      {
        name: 'Hires',
        kind: 'period',
        measures: [{ measure: measures.hires, target: { enable: true } }],
        config: { filter: { range: 'L12M', strict: true }, ranges: [{ key: 'qtd', title: 'This quarter' }] },
      },
    ],
  );
  const hiring = () => snapshotOf(world, hiringPage, '<b>Hiring</b> in the last twelve months', ['announcement', 'task']);
  world.earlier(4 * day, () => sendInsight(world, [hr], { page: hiring }, { postType: 'PRIVATE', isImportant: true }));
}
