/*
 * Gives each person in the world one card that asks for a scorecard review, dated an hour back.
 */
import { seedHub } from './hub.state';

const hour = 60 * 60 * 1000;

seedHub((hub, world) => {
  for (const person of world.people) {
    hub.ask([person], {
      type: 'SUBMIT_SCORECARD_REVIEW',
      createdOn: world.now() - hour,
      isHRCreated: true,
      programName: 'Growth 2026',
      startDate: '01-Jul-2026',
      endDate: '31-Dec-2026',
    });
  }
});
