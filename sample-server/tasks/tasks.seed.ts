/*
 * Fills a world with tasks in different states: open, overdue, completed, awaiting approval and
 * rated. They are made through the same steps as the requests, so they pass the same checks and
 * get their cards and activities. give makes a task and finish completes one, both set in the past
 * through world.earlier, so the days given for a task must follow the order of its steps.
 */
import dayjs from 'dayjs';
import { wireDay } from '../../src/app/core/dates/days';
import type { TaskPayload } from '../../src/app/features/tasks/task.records';
import { pdf } from '../shared/pdf';
import type { SamplePerson } from '../shared/people';
import { day, hour } from '../shared/time';
import type { World } from '../shared/world';
import { approve, complete, create, markRead, rate, say } from './steps';
import { type StoredTask } from './tasks.state';

export function seedTasks(world: World) {
  const { employee, manager, hr } = world.signIns;

  function give(by: SamplePerson, to: SamplePerson, title: string, dueInDays: number, more: Partial<TaskPayload> = {}) {
    // The due day is counted from the present, outside world.earlier, while the task itself is
    // made some days before.
    const dueDate = dayjs(world.now()).add(dueInDays, 'day').format(wireDay);
    // Tasks due within two days or already past are made six days before they are due, the others
    // four days ago: 9 gives 4, 0 gives 6, -20 gives 26. create refuses a due day that has passed,
    // so overdue tasks need this head start.
    const ago = Math.max(4, 6 - dueInDays) * day;
    const [task] = world.earlier(ago, () => create(world, by, { title, dueDate, ownerIds: [to.id], ...more }));
    if (dueInDays <= 0) markRead(world, to, task);
    return task;
  }

  function finish(task: StoredTask, daysAgo: number, remarks: string, stars?: number) {
    world.earlier(daysAgo * day, () => {
      complete(world, task.owner, task, remarks);
      // Without stars the task stays completed and waits for approval.
      if (!stars) return;
      approve(world, task.creator, task);
      rate(world, task.creator, task, stars);
      // Approving and rating make the task unread again for the owner, so the reading comes last.
      for (const person of [task.owner, task.creator]) markRead(world, person, task);
    });
  }

  const agenda = pdf(['Customer day', '09:30 Welcome', '10:00 Roadmap', '13:00 Hands-on with the prototype']).toString(
    'base64',
  );
  const customerDay = give(manager, employee, 'Prepare the customer day', 9, {
    description: 'Twelve customers are coming. We need an agenda, a room and a prototype that they can try themselves.',
    effortEstimate: 5,
    attachmentList: [{ docName: 'Draft agenda', docType: 'pdf', document: agenda }],
    taskViewerIds: [hr.id],
  });
  give(employee, world.who('Kofi Mensah'), 'Set up the prototype on six tablets', 7, { parentId: customerDay.id });
  finish(
    give(employee, world.who('Aiko Morita'), 'Write the invitation', 2, { parentId: customerDay.id }),
    1,
    'Sent to all twelve.',
  );
  world.earlier(2 * day, () => say(world, manager, customerDay, 'Could we leave an hour for questions at the end?'));
  // This is one hour after the question.
  world.earlier(2 * day - hour, () => say(world, employee, customerDay, 'Yes. I will shorten the roadmap part.'));

  give(manager, employee, 'Review the onboarding screens', 0, { effortEstimate: 1 });
  give(hr, employee, 'Confirm your emergency contact', -2);
  // This one is made 26 days ago and finished 21 days ago, a day early; the next is made 40 days
  // ago and finished a day late.
  finish(give(manager, employee, 'Update the icon library', -20), 21, 'All 140 icons are redrawn.', 5);
  finish(give(manager, employee, 'Summarise the usability tests', -34), 33, 'The summary is in the research folder.', 4);

  finish(give(manager, world.who('Priya Raman'), 'Draft the release notes', -1), 1, 'Ready for your review.');
  const interviews = give(manager, world.who('Tomasz Wilk'), 'Interview five new customers', 4, {
    taskViewerIds: [employee.id],
  });
  give(interviews.owner, world.who('Lena Okafor'), 'Tag the interview notes', 3, { parentId: interviews.id });
  // The sub-task is still open, so this task can be completed but not yet approved, and it gets no
  // stars.
  finish(interviews, 1, 'All five are done. Lena is still tagging the notes.');
  give(manager, world.who('Nurul Hassan'), 'Check the contrast of the new charts', 0, { taskViewerIds: [employee.id] });

  give(hr, manager, 'Send the hiring plan for next quarter', 5, {
    description: 'Roles, levels and the month in which each should start.',
  });
  give(hr, world.who('Wei Zhang'), 'Book the leadership course', 12);
  finish(give(hr, world.who('Omar Khalil'), 'Update the travel policy', -3), 2, 'Published on the intranet.');
  give(world.who('Astrid Nakamura'), hr, 'Present the engagement survey to the board', 14);
}
