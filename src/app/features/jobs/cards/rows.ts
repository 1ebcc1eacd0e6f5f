import { escapeName } from '@core/display/escape';
import type { HubThread } from '@core/records/hub';
import { knowTypes as types } from '@core/records/type-codes';
import { Failure } from '@core/server/failure';
import { isolated } from '@core/texts/language';
import type { CardHead, CardTables, CardTools, KnowRow } from '@ui/cards/card-rows';
import { jobPaths as paths } from '../jobs.paths';

/** The career service writes "text||job id" into the thread. */
const partsOf = ({ description }: HubThread) => (description ?? '').split('||');

function jobHead(thread: HubThread): CardHead {
  const { subEmployee, createdOn } = thread;
  const text = isolated(escapeName(partsOf(thread)[0]));
  const name = subEmployee?.displayName;
  return { message: name ? `<b>${escapeName(name)}</b><br>${text}` : text, person: subEmployee, date: createdOn };
}

async function openJob(thread: HubThread, { askWith, user }: CardTools, type: 'fromComponent' | 'Applied') {
  const { tenantUniqueKey, tenantName, tenantType, employeeUniqueKey, employeeCode, email } = user;
  const identity = { tenantUniqueKey, tenantName, tenantType, userID: employeeUniqueKey, employeeCode, email };
  const jobDetails = await askWith(paths.job, { ...identity, job_id: partsOf(thread)[1] });
  // A job that is not there may come as an empty record.
  if (!jobDetails?._id) throw new Failure(404, JSON.stringify({ message: 'jobIsGone' }));
  return { page: 'JobDetailsPage' as const, params: { jobDetails, type } };
}

const jobTile: KnowRow['tile'] = (_, { text }) => ({ picture: 'assets/imgs/btn-imgs/Job.svg', text: text('seeJob') });

const know: KnowRow[] = [
  {
    codes: [types.CAREER_MATCHMAKER_INFO],
    head: jobHead,
    tile: jobTile,
    open: (thread, tools) => openJob(thread, tools, 'fromComponent'),
    small: true,
  },
  {
    codes: [types.CAREER_MATCHMAKER_APPLIED_INFO],
    head: jobHead,
    tile: jobTile,
    open: (thread, tools) => openJob(thread, tools, 'Applied'),
    small: true,
  },
  {
    codes: [types.CAREER_MATCHMAKER_OWNER_INFO],
    head: jobHead,
    tile: (_, { text }) => ({ picture: 'assets/imgs/btn-imgs/Job.svg', text: text('seePostedJobs') }),
    open: () => ({ page: 'JobsPage', params: { set: 'allPostedJobs' } }),
    small: true,
  },
  {
    codes: [types.JOB_STATUS_UPDATE],
    head: (thread, { text }) => ({
      message: text('Job status alert notification'),
      date: thread.createdOn,
      ids: { date: `careerSkillsInfo_${thread.groupThreadId}` },
    }),
    tile: ({ description }) => ({
      picture: 'assets/imgs/btn-imgs/CreateScorecard.svg',
      text: escapeName(description ?? ''),
    }),
    small: true,
  },
];

export const jobCards: CardTables = { know, todo: [] };
