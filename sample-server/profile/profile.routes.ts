/*
 * Registers the routes that a profile page reads, from employee details and scorecards to team and
 * scores, and two reports. Most handlers first settle the person with aboutWhom(), and those for
 * one year take it from yearOf(). The figures shown come from scoreOf(), which falls back to the
 * year before, so the team list, the team report and the overall score agree with each other.
 * Nothing here changes the world.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { competencyPaths } from '../../src/app/core/clients/competency.paths';
import { profilePaths as paths } from '../../src/app/core/clients/profile.paths';
import type { AnnualScore, OverallScore, TeamMember } from '../../src/app/core/records/scores';
import { employeeInfo } from '../account/account.routes';
import { resultsOf } from '../feedback/results';
import { readableSheet } from '../goals/access';
import { goals } from '../goals/goals.state';
import { goodColour } from '../goals/scores';
import { activeScorecardOf, reportOf } from '../goals/views';
import { hub, onProfiles } from '../hub/hub.state';
import { scoreOfYear } from '../reviews/year-score';
import { employmentOf } from '../shared/employment';
import { pageOf } from '../shared/lists';
import { card, type SamplePerson } from '../shared/people';
import { thisYear } from '../shared/programs';
import { report } from '../shared/report';
import { readable } from '../shared/rights';
import { answering, at } from '../shared/routes';
import type { World } from '../shared/world';

export function profileRoutes(server: FastifyInstance) {
  const { read } = answering(server);
  read(paths.employee, ({ world, user, values }) => {
    const person = world.person(Number(values.id));
    return { ...employeeInfo(world, person), ...employmentOf(world, user, person) };
  });
  read(paths.scorecards, request => {
    // A sheet belongs to the year in which its program starts: one that runs from November 2025
    // into 2026 is listed under 2025 alone.
    const data = goals(request.world)
      .sheetsOf(aboutWhom(request))
      .filter(({ program }) => program.startDate.startsWith(String(yearOf(request))))
      .map(one => activeScorecardOf(request.world, one));
    // An empty list would say that some are still being prepared.
    return data.length ? { data } : {};
  });
  read(paths.competencyScorecards, request => resultsOf(request.world, aboutWhom(request), yearOf(request)));
  read(paths.published, request => {
    const { page } = request.values;
    // Entries are picked by type and year first, and only those left are turned into threads for
    // the user who asks. The year follows the server's local time, so a moment close to New Year
    // may fall on either side.
    const all = hub(request.world)
      .historyOf(aboutWhom(request))
      .filter(({ type, createdOn }) => onProfiles.includes(type) && new Date(createdOn).getFullYear() === yearOf(request))
      .map(({ id }) => hub(request.world).thread(request.user, id));
    // Without a page number everything comes at once, so there can be no next page.
    if (page === undefined) return { tasks: all, hasNextPage: false };
    // Pages hold five entries, and the page number arrives as text.
    const { content, last } = pageOf(all, Number(page), 5);
    return { tasks: content, hasNextPage: !last };
  });
  read(paths.team, request =>
    request.world.teamOf(aboutWhom(request)).map(person => {
      // Only the name and the picture are taken over, which keeps the other fields of the card out
      // of this list.
      const { displayName, imageUrl } = card(person);
      return { employeeId: person.id, displayName, imageUrl };
    }),
  );
  read(paths.scoredTeam, request =>
    request.world.teamOf(aboutWhom(request)).map((person): TeamMember => {
      const score = scoreOf(request.world, person);
      return { ...card(person), employeeId: person.id, score, scoreColor: goodColour(score) };
    }),
  );
  read(paths.overallScore, request => overallScore(request.world, aboutWhom(request)));
  read(paths.annualScore, request => annualScores(request.world, aboutWhom(request)));

  // Both reports are registered on the server itself because report() needs the reply, which the
  // handlers given to read() do not take.
  server.get(at(competencyPaths.teamReport), (request, reply) => {
    // The report covers the team of the user who is signed in, whatever person the query names.
    // The heading row is put in front afterwards.
    const team = request.world.teamOf(request.user).map(one => [one.displayName, one.designation, scoreOf(request.world, one)]);
    return report(request, reply, 'Team report', [['Name', 'Role', 'Score'], ...team]);
  });
  server.get(at(competencyPaths.scorecardReport), (request, reply) => {
    const asked = readableSheet(request, request.values.scorecardId);
    return report(request, reply, asked.program.programName, reportOf(asked));
  });
}

/**
 * A missing year becomes NaN, which equals no year, so scorecards and published entries come out
 * empty.
 */
const yearOf = ({ values }: FastifyRequest) => Number(values.year);

/** Oneself, unless somebody of one's own team is named. */
function aboutWhom(request: FastifyRequest): SamplePerson {
  // Two names for the same parameter are accepted; employeeId wins, and empId steps in when it is
  // undefined.
  const { empId, employeeId = empId } = request.values;
  return readable(request, employeeId);
}

/** Until a year has its first actuals, the one before counts. */
export const scoreOf = (world: World, person: SamplePerson) =>
  scoreOfYear(world, person, thisYear(world)) ?? scoreOfYear(world, person, thisYear(world) - 1) ?? 0;

/**
 * Covers the two years before the current one, the later first: in 2026 these are 2025 and 2024.
 * Returning an empty list from flatMap drops a year without a score, so the result may hold two,
 * one or no entries.
 */
const annualScores = (world: World, person: SamplePerson): AnnualScore[] =>
  [thisYear(world) - 1, thisYear(world) - 2].flatMap(year => {
    const score = scoreOfYear(world, person, year);
    return score ? { annualScoreRating: score, annualScoreRatingColor: goodColour(score), annualScoreLabel: String(year) } : [];
  });

function overallScore(world: World, person: SamplePerson): OverallScore {
  const team = world.teamOf(person).map(one => scoreOf(world, one));
  const mine = scoreOf(world, person);
  // Dividing by at least 1 keeps an empty team at 0 instead of NaN, and the 0 then leaves the team
  // fields out. Scores of 81 and 70 average 75.5 and show as 76.
  const ours = Math.round(team.reduce((sum, score) => sum + score, 0) / (team.length || 1));
  // Before the first actuals there is no score, not a bad one.
  const own = mine ? { myScore: mine, myScorePercentage: mine, myScoreColor: goodColour(mine) } : {};
  const teams = ours ? { teamScore: ours, teamScorePercentage: ours, teamScoreColor: goodColour(ours) } : {};
  return { showScore: true, ...own, ...teams };
}
