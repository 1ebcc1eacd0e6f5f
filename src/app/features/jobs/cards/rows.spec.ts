import type { EmployeeInfo } from '@core/records/employee';
import type { CardTools } from '@ui/cards/card-rows';
import { hubOf, thread, tools } from '../../../../test/cards';
import { jobCards } from './rows';

const { head, open } = hubOf(jobCards);

it('shows the text of a job card, without its id and as text', () => {
  const description = 'Apply <img src=x onerror=alert(1)> now||job-1||rest';
  expect(head(thread('CAREER_MATCHMAKER_INFO', { description })).message).toBe(
    '<b>Ben</b><br>Apply &lt;img src=x onerror=alert(1)&gt; now',
  );
});

it('opens the posted jobs of whoever owns some', () => {
  expect(open(thread('CAREER_MATCHMAKER_OWNER_INFO'))).toEqual({ page: 'JobsPage', params: { set: 'allPostedJobs' } });
});

it('asks for the job first, and says when it is gone', async () => {
  const asked: unknown[] = [];
  let answer: unknown = { _id: 'job-1' };
  const asking: CardTools = {
    ...tools,
    user: { employeeUniqueKey: 'key-7', tenantUniqueKey: 'tenant' } as EmployeeInfo,
    askWith: async <T>(path: string, body?: unknown) => {
      asked.push([path, body]);
      return answer as T;
    },
  };
  const openJob = (type: string) => open(thread(type, { description: 'Text||job-1||rest' }), asking);
  expect(await openJob('CAREER_MATCHMAKER_INFO')).toEqual({
    page: 'JobDetailsPage',
    params: { jobDetails: { _id: 'job-1' }, type: 'fromComponent' },
  });
  expect(await openJob('CAREER_MATCHMAKER_APPLIED_INFO')).toMatchObject({ params: { type: 'Applied' } });
  expect(asked[0]).toEqual([
    '/career/api/v1/op/getAJobDeatailsForComponent',
    expect.objectContaining({ job_id: 'job-1', userID: 'key-7', tenantUniqueKey: 'tenant' }),
  ]);
  for (answer of ['', {}])
    await expect(openJob('CAREER_MATCHMAKER_INFO')).rejects.toMatchObject({ error: '{"message":"jobIsGone"}' });
});
