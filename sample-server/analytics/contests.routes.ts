/*
 * Serves a sales contest: standings, rules, team lists, a team report and chart previews. Orders
 * are first dealt out to a person, then measured against the contest's targets, and the weakest
 * measure decides the reward. The rules, team rows and report all build on that one standing, so a
 * change to it shows in each of them. Answers are worked out anew for each request.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { contestPaths as paths } from '../../src/app/features/analytics/contests/contest.paths';
import type { ContestEntry, DateLevel } from '../../src/app/features/analytics/contests/contest.records';
import type { TimeFilter } from '../../src/app/features/analytics/data/filter.records';
import type { pageSection } from '../../src/app/features/analytics/data/section.records';
import { countedPageOf } from '../shared/lists';
import type { SamplePerson } from '../shared/people';
import { sendFile, workbook } from '../shared/report';
import { answering, at, numberIn } from '../shared/routes';
import { found, type World } from '../shared/world';
import { analytics } from './analytics.state';
import { measureRecord } from './answers';
import { contest } from './contests.seed';
import { levelById, levels } from './cube';
import { cellOf, groupBy, memberRecord, select } from './query';

/** The orders are dealt out among the people of the company. */
function salesOf(world: World, person: SamplePerson, period?: TimeFilter) {
  const { slice, timeFilter } = select(analytics(world).dataDay, period);
  // The place within the selected period decides whose order it is: with 5 people, the third gets
  // those at 2, 7, 12 and so on.
  const now = slice.now.filter((_, index) => world.people[index % world.people.length] === person);
  // The past has not been dealt out; left in, one person's sales would stand beside everybody's.
  return { slice: { ...slice, now, past: [] }, timeFilter };
}

function standingOf(world: World, person: SamplePerson, date?: string): ContestEntry {
  const { dataDay } = analytics(world);
  // Days written as yyyy-mm-dd compare rightly as text. A missing date, or one on or after the
  // data day, becomes the data day.
  const day = date && date.slice(0, 10) < dataDay ? date.slice(0, 10) : dataDay;
  const { slice } = salesOf(world, person, { range: 'ytd', end_date: day });
  const measures = contest.measures.map(measure => ({
    metadata: {
      MEASURE_ID: measure.id,
      MEASURE_NAME: measure.name,
      MEASURE_FORMAT: measure.formatString,
      MEASURE_UOM: measure.uom,
    },
    value: cellOf(measure, slice).value,
  }));
  // Status is taken as a percentage: 130 for revenue and 95 for orders give 0.95, so Silver is
  // current and Gold next. A missing status counts as 0. Both searches rely on rewards rising by
  // share; below 0.6 nothing is current, from 1.25 nothing is next.
  const reached = Math.min(...measures.map(({ value }) => (value.status ?? 0) / 100));
  return {
    dv: day.replaceAll('-', ''),
    metrics: { measures },
    current: contest.rewards.findLast(({ share }) => share <= reached),
    next: contest.rewards.find(({ share }) => share > reached),
  };
}

function teamOf(request: FastifyRequest): SamplePerson[] {
  const { world, user } = request;
  // Puts each person just before those below them, and ends only if the reporting lines hold no
  // circle.
  const below = (person: SamplePerson): SamplePerson[] => world.teamOf(person).flatMap(one => [one, ...below(one)]);
  return request.values.directReport === 'true' ? world.teamOf(user) : below(user);
}

function teamRow(world: World, person: SamplePerson) {
  const { metrics, current } = standingOf(world, person);
  return { name: person.displayName, reward: current?.name, metrics };
}

export function contestRoutes(server: FastifyInstance) {
  const { read, post } = answering(server);
  post(paths.contest, ({ world, user }, { contestId, date }) => ({
    data: contestId === contest.id ? { [String(user.id)]: standingOf(world, user, date) } : {},
  }));
  // Makes one rule per measure and reward: a target of 1000 gives 600, 900 and 1250.
  post(paths.rules, ({ world, user }) =>
    standingOf(world, user).metrics!.measures!.flatMap(({ metadata, value }) =>
      contest.rewards.map(({ id, name, share }) => ({
        rewardId: id,
        rewardName: name,
        measureId: metadata.MEASURE_ID,
        ruleValue: String(Math.round(share * (value.target ?? 0))),
      })),
    ),
  );
  post(paths.team, request => {
    // The page is cut before standings are computed, so people outside it cost nothing. A size of
    // 0 falls back to 10.
    const { content, totalPages } = countedPageOf(teamOf(request), numberIn(request, 'page'), numberIn(request, 'size') || 10);
    return { content: content.map(person => teamRow(request.world, person)), totalPages };
  });
  server.get(at(paths.teamReport), async (request, reply) => {
    const rows = teamOf(request)
      .map(person => teamRow(request.world, person))
      .map(({ name, metrics, reward }) => [name, ...metrics!.measures!.map(({ value }) => value.actual), reward]);
    // Headings and values line up because both follow the order of contest.measures.
    const headings = ['Name', ...contest.measures.map(({ name }) => name), 'Reward'];
    return sendFile(reply, 'Team', 'xlsx', await workbook([headings, ...rows]));
  });

  read(paths.dateDimension, () => ({
    data: (['year', 'month', 'week', 'day'] as const).map((unit): DateLevel => ({
      dimLevelType: `time${unit}s`,
      dimId: levels[unit].dimensionId,
      dimHierarchyLevelId: levels[unit].id,
    })),
  }));
  post(paths.preview, ({ world, user }, sent) => {
    // Only the first component is previewed, and its dimHierarchyId is looked up as a level id.
    const [{ measureId, dimHierarchyId }] = sent.pageSection.pageSectionComponentData;
    const measure = found(
      contest.measures.find(({ id }) => id === measureId),
      'No such measure',
    );
    const level = found(levelById(dimHierarchyId!), 'No such level');
    const { slice, timeFilter } = salesOf(world, user, sent.request.filter.timeFilter);
    const data = groupBy(slice, level).map(group => ({
      ...memberRecord(level, group.members[0]),
      measures: [cellOf(measure, group)],
    }));
    const response = { success: true, data, measures: [measureRecord(measure)], timeFilter };
    return { ...sent.pageSection, content: { success: true, response } } as unknown as pageSection;
  });
}
